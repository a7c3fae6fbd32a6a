# Compiles the dictionaries of data/lingue into the program folder. Qt's own Italian texts (Sì, Annulla ...) go there too.
set(LANGUAGE_FOLDER ${PROGRAM_FOLDER}/lingue)
get_target_property(QMAKE Qt6::qmake IMPORTED_LOCATION)
execute_process(COMMAND ${QMAKE} -query QT_INSTALL_TRANSLATIONS OUTPUT_VARIABLE QT_TEXTS
                OUTPUT_STRIP_TRAILING_WHITESPACE COMMAND_ERROR_IS_FATAL ANY)
set(COMPILED ${LANGUAGE_FOLDER}/qtbase_it.qm)
add_custom_command(OUTPUT ${COMPILED}
    COMMAND ${CMAKE_COMMAND} -E copy ${QT_TEXTS}/qtbase_it.qm ${COMPILED})

file(GLOB DICTIONARIES CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/data/lingue/*.ts)
foreach(DICTIONARY ${DICTIONARIES})
    cmake_path(GET DICTIONARY STEM NAME)
    add_custom_command(OUTPUT ${LANGUAGE_FOLDER}/${NAME}.qm
        COMMAND ${CMAKE_COMMAND} -E make_directory ${LANGUAGE_FOLDER}
        COMMAND Qt6::lrelease -silent -nounfinished ${DICTIONARY} -qm ${LANGUAGE_FOLDER}/${NAME}.qm
        DEPENDS ${DICTIONARY})
    list(APPEND COMPILED ${LANGUAGE_FOLDER}/${NAME}.qm)
endforeach()
add_custom_target(translations ALL DEPENDS ${COMPILED})
add_dependencies(Trelvo translations)
