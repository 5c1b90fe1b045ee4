# add_look(NAME) makes the library NAME of what the app is drawn with, as resources:
#   :/fonts, :/icons, :/art    the folders of those names in content/
#   :/pegs                     the same: the words of the peg lists
#   :/Kit                      the QML module made of ui/kit
#   :/bundles/ui               the templates of all folders (*.qml in a view/) side by side, and their manifest
function(add_look name)
    add_resource_library(${name} target)

    foreach(kind fonts icons art pegs)
        file(GLOB files CONFIGURE_DEPENDS content/${kind}/*.*)
        qt_add_resources(${target} ${kind} PREFIX /${kind} BASE content/${kind} FILES ${files})
    endforeach()

    # The module also lies beside the engine's, where qmllint looks for it.
    set(kit ${QT_QML_OUTPUT_DIRECTORY}/Kit)
    file(GLOB pieces CONFIGURE_DEPENDS ui/kit/*.qml)
    file(MAKE_DIRECTORY ${kit})
    set(qmldir "module Kit\ndepends Engine\n")
    foreach(piece IN LISTS pieces)
        cmake_path(GET piece STEM type)
        file(STRINGS ${piece} singleton REGEX "^pragma Singleton")
        if(singleton)
            string(APPEND qmldir "singleton ")
        endif()
        string(APPEND qmldir "${type} 1.0 ${type}.qml\n")
        file(CREATE_LINK ${piece} ${kit}/${type}.qml SYMBOLIC)
    endforeach()
    file(CONFIGURE OUTPUT ${kit}/qmldir CONTENT "${qmldir}")
    add_flat_resources(${target} kit /Kit ${pieces} ${kit}/qmldir)

    set(templates "")
    get_property(folders GLOBAL PROPERTY FOLDERS)
    foreach(folder IN LISTS folders)
        file(GLOB_RECURSE found CONFIGURE_DEPENDS ${folder}/*.qml)
        list(APPEND templates ${found})
    endforeach()
    list(FILTER templates INCLUDE REGEX "/view/")
    list(TRANSFORM templates REPLACE ".*/(.*)" "\"\\1\"" OUTPUT_VARIABLE assets)
    list(JOIN assets ", " assets)
    set(manifest ${CMAKE_BINARY_DIR}/bundles/ui/manifest.json)
    file(CONFIGURE OUTPUT ${manifest} CONTENT "{\"assets\": [${assets}]}\n")
    add_flat_resources(${target} templates /bundles/ui ${templates} ${manifest})
endfunction()

# Makes the library NAME, which has no code, and sets RESULT to the target that takes its resources.
function(add_resource_library name result)
    add_library(${name}_files OBJECT)
    add_library(${name} INTERFACE)
    target_link_libraries(${name} INTERFACE ${name}_files $<TARGET_OBJECTS:${name}_files>)
    set(${result} ${name}_files PARENT_SCOPE)
endfunction()

function(add_flat_resources target name prefix)
    foreach(file IN LISTS ARGN)
        cmake_path(GET file FILENAME alias)
        if(alias IN_LIST aliases)
            message(FATAL_ERROR "Two files in :${prefix} are called ${alias}")
        endif()
        list(APPEND aliases ${alias})
        set_source_files_properties(${file} PROPERTIES QT_RESOURCE_ALIAS ${alias})
    endforeach()
    qt_add_resources(${target} ${name} PREFIX ${prefix} FILES ${ARGN})
endfunction()
