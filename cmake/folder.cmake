set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_UNITY_BUILD_BATCH_SIZE 5 CACHE STRING "How many sources are compiled at once: more is sooner done from nothing, and later after a change")
option(QUORVIA_BATCHES "Compile several sources at once" ON)
option(QUORVIA_TESTS "Build the tests, everything with sanitizers" OFF)
option(QUORVIA_BENCH "Build the measures" OFF)

find_program(CMAKE_CXX_COMPILER_LAUNCHER ccache) # used where there is one
if(NOT CMAKE_CXX_COMPILER_LAUNCHER)
    set(CMAKE_CXX_COMPILER_LAUNCHER "")
endif()

find_package(Qt6 6.4 REQUIRED COMPONENTS Core DBus Gui Network Qml Quick Test)
find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)

# The meta-object compiler stops at some of the standard library's attributes.
set(CMAKE_AUTOMOC_MOC_OPTIONS --include ${PROJECT_SOURCE_DIR}/cmake/moc.h)
set(QT_QML_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/qml)
add_compile_definitions(QT_NO_KEYWORDS)
add_compile_options(-Wall -Wextra -Wno-missing-field-initializers)
add_link_options(-fuse-ld=lld) # never with --icf=all: callbacks tell methods apart by their addresses
include_directories(${PROJECT_SOURCE_DIR})
if(QUORVIA_TESTS)
    enable_testing()
    include(GoogleTest)
    find_package(GTest REQUIRED)
    add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer)
    # Before every use of a pointer: two fifths of all code. A null pointer that is read stops the test without it.
    add_compile_options(-fno-sanitize=null,alignment)
    add_link_options(-fsanitize=address,undefined -shared-libsan) # shared, so that engine/device/stack_trace can stand before it
    execute_process(COMMAND ${CMAKE_CXX_COMPILER} -print-runtime-dir OUTPUT_VARIABLE CMAKE_BUILD_RPATH OUTPUT_STRIP_TRAILING_WHITESPACE)
    # The sanitizers' records need many relocations, at every start of every test.
    add_link_options($<$<STREQUAL:$<TARGET_PROPERTY:TYPE>,EXECUTABLE>:-no-pie>)
endif()
if(QUORVIA_BENCH)
    find_package(benchmark REQUIRED)
endif()

# It has no code; its precompiled header serves all folders that use Qt.
file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/precompiled.cpp CONTENT "")
add_library(precompiled STATIC ${CMAKE_BINARY_DIR}/precompiled.cpp)
target_link_libraries(precompiled PRIVATE Qt6::Core)
target_precompile_headers(precompiled PRIVATE cmake/precompiled.h)

# Notes for tests/house_rules what a folder, and what its tests, may include.
function(folder_uses name uses tests_use)
    string(JOIN " " line ${name} : ${uses} : ${tests_use})
    set_property(GLOBAL APPEND_STRING PROPERTY FOLDER_USES "${line}\n")
endfunction()

# folder(NAME [USES folders or single headers] [TESTS_USE folders] [LINKS libraries] [QML module])
# makes the library NAME of the sources below that folder. NAME_test.cpp is a test and NAME_bench.cpp a measure;
# main.cpp belongs to a program and is named where that is made.
function(folder name)
    cmake_parse_arguments(PARSE_ARGV 1 "" "" "QML" "USES;TESTS_USE;LINKS")
    set_property(GLOBAL APPEND PROPERTY FOLDERS ${name})
    folder_uses(${name} "${_USES}" "${_TESTS_USE}")
    list(FILTER _USES EXCLUDE REGEX "\\.h$")

    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${name}/*.cpp)
    set(tests ${sources})
    set(measures ${sources})
    list(FILTER tests INCLUDE REGEX "_test\\.cpp$")
    list(FILTER measures INCLUDE REGEX "_bench\\.cpp$")
    list(FILTER sources EXCLUDE REGEX "(_test|_bench|/main)\\.cpp$")

    if(_QML)
        file(GLOB_RECURSE headers CONFIGURE_DEPENDS RELATIVE ${PROJECT_SOURCE_DIR} ${name}/*.h)
        file(GLOB_RECURSE pieces CONFIGURE_DEPENDS RELATIVE ${PROJECT_SOURCE_DIR} ${name}/*.qml)
        list(FILTER pieces INCLUDE REGEX "/items/")
        foreach(piece IN LISTS pieces)
            get_filename_component(piece_name ${piece} NAME)
            set_source_files_properties(${piece} PROPERTIES QT_RESOURCE_ALIAS ${piece_name})
        endforeach()
        qt_add_library(${name} STATIC)
        set_target_properties(${name} PROPERTIES AUTOMOC ON)
        qt_add_qml_module(${name} URI ${_QML} VERSION 1.0 DEPENDENCIES QtQuick SOURCES ${sources} ${headers} QML_FILES ${pieces})
        target_link_libraries(${name} INTERFACE ${name}plugin)
        target_include_directories(${name} PRIVATE ${name}/canvas/items ${name}/video/items) # where the registration looks for them
    else()
        add_library(${name} STATIC ${sources})
    endif()
    set_target_properties(${name} PROPERTIES UNITY_BUILD ${QUORVIA_BATCHES} LINKER_LANGUAGE CXX)
    target_link_libraries(${name} PUBLIC ${_USES} ${_LINKS})
    if(_USES OR _LINKS) # not the framework
        target_precompile_headers(${name} REUSE_FROM precompiled)
    endif()
    if(QUORVIA_TESTS AND tests)
        add_executable(${name}_test ${tests})
        target_link_libraries(${name}_test PRIVATE ${name} ${_TESTS_USE} test_main)
        target_precompile_headers(${name}_test REUSE_FROM test_main)
        # What stands higher in the house takes longer, and starts sooner, so that no core has to wait for a last long test.
        get_property(folders GLOBAL PROPERTY FOLDERS)
        list(LENGTH folders height)
        gtest_discover_tests(${name}_test DISCOVERY_MODE PRE_TEST DISCOVERY_TIMEOUT 600 PROPERTIES TIMEOUT 1800 LABELS ${name} COST ${height})
    endif()
    if(QUORVIA_BENCH AND measures)
        target_sources(bench PRIVATE ${measures})
        target_link_libraries(bench PRIVATE ${name})
    endif()
endfunction()

# late_library(NAME LINKS libraries LOADED_BY folder file AS MACRO) makes libNAME.so of this folder's main.cpp. Nothing links it:
# that file loads it when it is first needed (engine/device/late_library.h), from the path that MACRO stands for there.
function(late_library name)
    cmake_parse_arguments(PARSE_ARGV 1 "" "" "AS" "LINKS;LOADED_BY")
    list(POP_FRONT _LOADED_BY folder file)
    add_library(${name} MODULE main.cpp)
    target_link_libraries(${name} PRIVATE ${_LINKS})
    target_link_options(${name} PRIVATE LINKER:--exclude-libs,ALL)
    set_target_properties(${name} PROPERTIES LIBRARY_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR})
    add_dependencies(${folder} ${name})
    set_source_files_properties(${file} TARGET_DIRECTORY ${folder} PROPERTIES COMPILE_DEFINITIONS ${_AS}="${CMAKE_BINARY_DIR}/lib${name}.so")
endfunction()
