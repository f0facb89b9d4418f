#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace eng {

// Everything that the client keeps lies in one folder: $CLIENT_HOME, else `client` among the user's data. All of this
// is for the main thread, except reading and writing files.

// The player's settings, kept over starts. They reach the disk soon after a change, and at once on save(), when the
// client is put aside and at its end. A file that can't be read is set aside with a line in the log.
namespace settings {
std::string get(std::string_view key, std::string_view otherwise = "");
double number(std::string_view key, double otherwise = 0);  // otherwise: also for a text that is no number
void set(std::string_view key, std::string_view value);
void setNumber(std::string_view key, double value);
bool has(std::string_view key);
void remove(std::string_view key);
void save();
}  // namespace settings

// Passwords and tokens: enciphered on the disk, under a key that only this user may read. Written at once.
namespace secrets {
std::string get(std::string_view key);
void set(std::string_view key, std::string_view value);
void remove(std::string_view key);
}  // namespace secrets

// Files below the client's folder, named from there ("save/uuid.dat") or in full; a path that leaves it throws. Folders
// come into being as needed. A file is replaced whole or not at all.
namespace files {
std::string folder();                      // in full, without a slash at the end
bool forgets();                            // what is written now is gone after this run: there is no room, or no folder
std::string place(std::string_view path);  // in full, checked
std::string read(std::string_view path);   // throws when there is none
void write(std::string_view path, std::string_view bytes);
void write(std::string_view path, const std::function<std::string_view()>& next);  // piece by piece, up to an empty one
void keep(std::string_view path, std::string_view bytes);  // for what is not missed: a full disk is only logged
void append(std::string_view path, std::string_view bytes);
bool has(std::string_view path);     // a file or a folder
void remove(std::string_view path);  // a folder with all that is in it
int64_t size(std::string_view path);
int64_t changedMs(std::string_view path);                // when it was last written; 0: there is none
std::vector<std::string> list(std::string_view folder);  // names in order; folders end with a slash
}  // namespace files

}  // namespace eng
