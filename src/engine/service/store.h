#pragma once

#include <string>
#include <string_view>

namespace eng {

namespace settings {  // the player's, kept over starts; also saved on pause and exit
std::string get(std::string_view key, std::string_view otherwise = "");
double number(std::string_view key, double otherwise = 0);
void set(std::string_view key, std::string_view value);
void setNumber(std::string_view key, double value);
bool has(std::string_view key);
void remove(std::string_view key);
void save();
}  // namespace settings
namespace secrets {
std::string get(std::string_view key);
void set(std::string_view key, std::string_view value);
void remove(std::string_view key);
}  // namespace secrets
namespace files {  // below the client's one folder; a path that leaves it throws
std::string read(std::string_view path);
void write(std::string_view path, std::string_view bytes);
bool has(std::string_view path);
void remove(std::string_view path);
}  // namespace files

}  // namespace eng
