file(GLOB_RECURSE FILES RELATIVE ${FROM} ${FROM}/*)
foreach(NAME ${FILES})
    if(NAME MATCHES "^(source|lingue)/")
        continue()  # from these the shipped files are made
    endif()
    if(NOT (NAME MATCHES "(\\.(INI|Ini)$|^Dati/)" AND EXISTS ${TO}/${NAME}))
        configure_file(${FROM}/${NAME} ${TO}/${NAME} COPYONLY)
    endif()
endforeach()
