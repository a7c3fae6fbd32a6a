# Files that the program writes, or its user.
set(OF_THE_USER "\\.(INI|Ini|rif)$|^Vd_Tito\\.txt$|^(Dati|Disegni)/")
file(GLOB_RECURSE FILES RELATIVE ${FROM} ${FROM}/*)
foreach(NAME ${FILES})
    if(NAME MATCHES "^(source|lingue|installer)/")
        continue()  # from these the shipped files are made
    endif()
    if(NOT (NAME MATCHES "${OF_THE_USER}" AND EXISTS ${TO}/${NAME}))
        configure_file(${FROM}/${NAME} ${TO}/${NAME} COPYONLY)
    endif()
endforeach()
