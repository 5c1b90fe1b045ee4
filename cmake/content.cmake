set(QUORVIA_BUILD_NUMBER 1 CACHE STRING "The last number of the app's version")
option(QUORVIA_SANDBOX "A build for testers: fuller logs, and the developers' menu for everyone" OFF)

# add_content(NAME) makes the library NAME of the content that ships inside the app, as resources:
#   :/resources/vantrel-config-settings    where the configuration comes from
#   :/resources/config_fallback            content/configuration.json, for when it cannot be fetched
#   :/resources/build-info                 the two settings above
#   :/resources/Assets/Audio/Mixer         content/mixer.json
#   :/resources/maps                       content/maps
#   :/sounds                               content/sounds
# and the target NAME_videos, which makes content/videos/ID.mp4, ID.vtt and ID/ in the build folder for the server.
function(add_content name)
    add_resource_library(${name} target)

    set(made ${CMAKE_BINARY_DIR}/content)
    set(sandbox false)
    if(QUORVIA_SANDBOX)
        set(sandbox true)
    endif()
    file(CONFIGURE OUTPUT ${made}/build-info CONTENT [[{"buildNumber": ${QUORVIA_BUILD_NUMBER}, "isSandboxBuild": ${sandbox}}]])
    file(CONFIGURE OUTPUT ${made}/vantrel-config-settings CONTENT [[{"source": "remote", "fallback_enabled": true, "fallback_timeout": 5000}]])
    set_source_files_properties(content/configuration.json PROPERTIES QT_RESOURCE_ALIAS config_fallback)
    qt_add_resources(${target} fallback PREFIX /resources FILES content/configuration.json)
    add_flat_resources(${target} settings /resources ${made}/build-info ${made}/vantrel-config-settings)

    set_source_files_properties(content/mixer.json PROPERTIES QT_RESOURCE_ALIAS Assets/Audio/Mixer)
    qt_add_resources(${target} mixer PREFIX /resources FILES content/mixer.json)
    file(GLOB sounds CONFIGURE_DEPENDS content/sounds/*.wav content/sounds/*.mp3)
    add_flat_resources(${target} sounds /sounds ${sounds})

    file(GLOB_RECURSE maps CONFIGURE_DEPENDS content/maps/*.json content/maps/*.webp)
    qt_add_resources(${target} maps PREFIX /resources BASE content FILES ${maps})

    set(maker ${PROJECT_SOURCE_DIR}/tools/make_video)
    file(GLOB storyboards CONFIGURE_DEPENDS content/videos/*.scenes)
    foreach(storyboard IN LISTS storyboards)
        cmake_path(GET storyboard STEM id)
        file(GLOB lines CONFIGURE_DEPENDS content/videos/${id}/*.mp3)
        add_custom_command(OUTPUT ${made}/videos/${id}.mp4 ${made}/videos/${id}.vtt
            COMMAND ${maker} ${storyboard} ${made}/videos
            DEPENDS ${maker} ${storyboard} ${lines}
            COMMENT "Making the video ${id}" VERBATIM)
        list(APPEND videos ${made}/videos/${id}.mp4)
    endforeach()
    add_custom_target(${name}_videos ALL DEPENDS ${videos})
endfunction()

# add_palaces(NAME BUILT_IN palaces) makes the target NAME_palaces, which builds every plan of content/palaces into
# content/palaces/PALACE.bundle and PALACE/ROOM.jpg in the build folder for the server. Those built in also join the library NAME,
# as :/bundles/PALACE.
function(add_palaces name)
    cmake_parse_arguments(PARSE_ARGV 1 "" "" "" "BUILT_IN")
    # It links none of the app's libraries, and its rays run at full speed in every preset.
    file(GLOB sources CONFIGURE_DEPENDS tools/palace_builder/*.cpp)
    set(formats record enum_names platform config/memory_palace_data palace_scene/scene palace_scene/scene_check palace_scene/mesh)
    list(TRANSFORM formats REPLACE ".+" "records/\\0.cpp")
    add_library(palace_formats OBJECT ${formats})
    add_executable(palace-builder ${sources})
    target_link_libraries(palace_formats PUBLIC Qt6::Core)
    target_link_libraries(palace-builder PRIVATE palace_formats Qt6::Gui Threads::Threads)
    set_target_properties(palace_formats palace-builder PROPERTIES UNITY_BUILD ${QUORVIA_BATCHES})
    target_compile_options(palace_formats PUBLIC -g0 -fno-sanitize=all)
    target_compile_options(palace-builder PRIVATE -O2 -fno-math-errno)
    target_link_options(palace-builder PRIVATE -fno-sanitize=all)

    file(GLOB plans CONFIGURE_DEPENDS content/palaces/*.json)
    list(FILTER plans EXCLUDE REGEX "/pieces\\.json$")
    file(GLOB parts CONFIGURE_DEPENDS content/palaces/furniture/*.obj content/palaces/sounds/*.mp3)
    file(GLOB pictures CONFIGURE_DEPENDS content/media/*.webp)
    set(bundles ${CMAKE_BINARY_DIR}/bundles)
    set(served ${CMAKE_BINARY_DIR}/content/palaces)
    foreach(plan IN LISTS plans)
        cmake_path(GET plan STEM palace)
        add_custom_command(OUTPUT ${served}/${palace}.bundle
            COMMAND palace-builder ${PROJECT_SOURCE_DIR}/content ${palace} ${bundles} ${served}
            DEPENDS palace-builder ${plan} content/palaces/pieces.json content/configuration.json content/mixer.json ${parts} ${pictures}
            COMMENT "Building the palace ${palace}" VERBATIM)
        list(APPEND packed ${served}/${palace}.bundle)
    endforeach()
    add_custom_target(${name}_palaces ALL DEPENDS ${packed})

    foreach(palace IN LISTS _BUILT_IN)
        string(MAKE_C_IDENTIFIER ${palace} symbol)
        add_custom_command(OUTPUT ${bundles}/${palace}.cpp
            COMMAND Qt6::rcc --name ${symbol} --format-version 1 --compress-algo zlib --threshold 80 ${bundles}/${palace}.qrc -o ${bundles}/${palace}.cpp
            DEPENDS ${served}/${palace}.bundle VERBATIM)
        target_sources(${name}_files PRIVATE ${bundles}/${palace}.cpp)
    endforeach()
    add_dependencies(${name}_files ${name}_palaces)
endfunction()
