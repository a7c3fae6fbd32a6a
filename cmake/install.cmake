# cmake --install BUILD --prefix FOLDER puts together the folder from which Trelset installs the program.
set(MEDIUM PRAVEL)
install(CODE "set(TO \${CMAKE_INSTALL_PREFIX}/${MEDIUM})
    if(EXISTS \${TO}/List.lst)
        file(REMOVE_RECURSE \${TO})  # an older one
    endif()")
# The old kind of search path holds for the libraries of the libraries too.
foreach(PROGRAM Trelvo Trelset)
    target_link_options(${PROGRAM} PRIVATE -Wl,--disable-new-dtags)
endforeach()
set_target_properties(Trelvo PROPERTIES INSTALL_RPATH "$ORIGIN/lib")
set_target_properties(Trelset PROPERTIES INSTALL_RPATH "$ORIGIN/${MEDIUM}/lib")
install(TARGETS Trelvo DESTINATION ${MEDIUM})
install(TARGETS Trelset DESTINATION .)
execute_process(COMMAND ${QMAKE} -query QT_INSTALL_PLUGINS OUTPUT_VARIABLE QT_PLUGINS OUTPUT_STRIP_TRAILING_WHITESPACE
                COMMAND_ERROR_IS_FATAL ANY)
install(CODE "set(PROJECT ${CMAKE_SOURCE_DIR})
    set(BUILT ${PROGRAM_FOLDER})
    set(QT_PLUGINS ${QT_PLUGINS})
    include(${CMAKE_SOURCE_DIR}/cmake/distribution.cmake)")
