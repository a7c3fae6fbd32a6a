# Copies data/ into the program folder. Files that the program itself writes (*.INI, the jobs in Dati) are copied only when missing, so
# that a rebuild keeps the settings of the developer who runs from there.
file(GLOB_RECURSE DATA_FILES CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR}/data ${CMAKE_SOURCE_DIR}/data/*)
add_custom_target(data ALL
    COMMAND ${CMAKE_COMMAND} -DFROM=${CMAKE_SOURCE_DIR}/data -DTO=${PROGRAM_FOLDER} -P
            ${CMAKE_SOURCE_DIR}/cmake/stage.cmake
    DEPENDS ${CMAKE_SOURCE_DIR}/cmake/stage.cmake
    COMMENT "Staging the program folder")
add_dependencies(Trelvo data)
