# The compression of saved games in the cloud. Debian has no package of its own for it, but verilator installs its
# source. FASTLZ_SOURCE_DIR names another place.
find_path(FASTLZ_SOURCE_DIR fastlz.c
  PATHS /usr/share/verilator/include/gtkwave
  DOC "Folder with fastlz.c and fastlz.h" NO_DEFAULT_PATH REQUIRED)
add_library(fastlz STATIC ${FASTLZ_SOURCE_DIR}/fastlz.c)
target_include_directories(fastlz SYSTEM PUBLIC ${FASTLZ_SOURCE_DIR})
