set(QUORVIA_BUILD_NUMBER 1 CACHE STRING "The last number of the app's version")
option(QUORVIA_SANDBOX "A build for testers: fuller logs, and the developers' menu for everyone" OFF)

# add_content(NAME) makes the library NAME of the content that ships inside the app, as resources:
#   :/resources/vantrel-config-settings    where the configuration comes from
#   :/resources/config_fallback            content/configuration.json, for when it cannot be fetched
#   :/resources/build-info                 the two settings above
#   :/resources/Assets/Audio/Mixer         content/mixer.json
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
    file(GLOB sounds CONFIGURE_DEPENDS content/sounds/*.wav)
    add_flat_resources(${target} sounds /sounds ${sounds})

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
