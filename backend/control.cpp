#include "control.h"

#include <arpa/inet.h>
#include <fcntl.h>
#include <netinet/tcp.h>
#include <spawn.h>
#include <sys/epoll.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <filesystem>
#include <sstream>
#include <stdexcept>

namespace backend {
namespace {

std::string withCommas(const std::vector<std::string>& names) {
  std::string list;
  for (auto& name : names) list += (list.empty() ? "" : ",") + name;
  return list;
}

}  // namespace

Control::Control(const Hosted& hosted, std::vector<std::string> options) {
  const bool isOneGame = hosted.games.size() == 1 && hosted.games[0] != "all";
  const auto program = std::filesystem::read_symlink("/proc/self/exe").parent_path() /
                       (isOneGame ? "backend_" + hosted.games[0] : "backend");
  m_arrivals = epoll_create1(EPOLL_CLOEXEC);
  options.insert(options.begin(), {program, "--ports", "auto", "--control", "--child", std::to_string(m_arrivals),
                                   "--games", withCommas(hosted.games), "--features", withCommas(hosted.features)});
  std::vector<char*> arguments;
  for (auto& o : options) arguments.push_back(o.data());
  arguments.push_back(nullptr);

  int out[2];
  if (pipe2(out, O_CLOEXEC)) throw std::runtime_error("no pipe");
  posix_spawn_file_actions_t actions;
  posix_spawn_file_actions_init(&actions);
  posix_spawn_file_actions_adddup2(&actions, out[1], STDOUT_FILENO);
  posix_spawn_file_actions_adddup2(&actions, m_arrivals, m_arrivals);  // kept open there
  const int failed = posix_spawn(&m_pid, program.c_str(), &actions, nullptr, arguments.data(), environ);
  posix_spawn_file_actions_destroy(&actions);
  close(out[1]);
  const std::string ports = failed ? "" : readLine(out[0]);
  close(out[0]);

  int control = 0;
  if (std::sscanf(ports.c_str(), R"({"l1":%d,"login":%d,"base":%d,"http":%d,"control":%d})", &l1, &login, &base, &http,
                  &control) != 5) {
    throw std::runtime_error("the backend does not start: " + program.string());
  }
  sockaddr_in at{};
  at.sin_family = AF_INET;
  at.sin_port = htons(uint16_t(control));
  at.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  m_socket = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
  if (connect(m_socket, reinterpret_cast<sockaddr*>(&at), sizeof at)) throw std::runtime_error("no way to the backend");
  const int on = 1;
  setsockopt(m_socket, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
  time(0);
}

Control::~Control() {
  if (m_socket >= 0) close(m_socket);
  if (m_arrivals >= 0) close(m_arrivals);
  if (m_pid > 0) waitpid(m_pid, nullptr, 0);
}

std::string Control::readLine(int fd) {
  size_t end;
  while ((end = m_buffer.find('\n')) == std::string::npos) {
    char bytes[65536];
    const ssize_t n = read(fd, bytes, sizeof bytes);
    if (n <= 0) throw std::runtime_error("the backend is gone");
    m_buffer.append(bytes, n);
  }
  std::string line = m_buffer.substr(0, end);
  m_buffer.erase(0, end + 1);
  return line;
}

std::string Control::tell(std::string_view command) {
  if (m_told != m_now) ask("idle " + std::to_string(m_told = m_now));
  m_idleUntil = 0;  // the command may have changed that
  return ask(command);
}

std::string Control::ask(std::string_view command) {
  const std::string line = std::string(command) + "\n";
  if (::send(m_socket, line.data(), line.size(), MSG_NOSIGNAL) != ssize_t(line.size())) {
    throw std::runtime_error("the backend is gone");
  }
  const std::string answer = readLine(m_socket);
  if (!answer.starts_with("ok ")) throw std::runtime_error("backend: " + answer);
  std::string lines;
  for (int left = std::stoi(answer.substr(3)); left > 0; --left) lines += readLine(m_socket) + "\n";
  return lines;
}

void Control::time(double now) {
  m_now = now;
  epoll_event arrival;
  if (now < m_idleUntil && (m_isSilent || epoll_wait(m_arrivals, &arrival, 1, 0) == 0)) return;
  const std::string answer = ask("time " + std::to_string(now));
  m_idleUntil = std::stod(answer);
  m_isSilent = answer.ends_with("silent\n");
  m_told = now;
}

void Control::fault(std::string_view at, std::string_view act, std::string_view value, int times) {
  tell("fault " + std::string(at) + " " + std::to_string(times) + " " + std::string(act) + " " + std::string(value));
}

void Control::push(std::string_view link, int type, std::string_view hex) {
  tell("push " + std::string(link) + " " + std::to_string(type) + " " + std::string(hex));
}

Control::Books Control::books() {
  Books books;
  std::istringstream(tell("books")) >> books.bet >> books.won >> books.open;
  return books;
}

std::vector<Control::Game> Control::games() {
  std::vector<Game> games;
  std::istringstream lines(tell("games"));
  for (std::string line; std::getline(lines, line);) {
    std::istringstream words(line);
    Game& game = games.emplace_back();
    words >> game.name >> game.id >> game.kind >> game.folder >> game.file >> game.scene;
    for (std::string deal; words >> deal;) game.deals.push_back(deal);
  }
  return games;
}

std::vector<std::string> Control::complaints() {
  std::vector<std::string> texts;
  for (auto& entry : journal("complaint")) texts.push_back(entry.text);
  return texts;
}

std::vector<Control::Entry> Control::journal(std::string_view key) {
  std::istringstream lines(tell("journal " + std::to_string(m_journal.size())));
  for (std::string line; std::getline(lines, line);) {
    const size_t first = line.find('\t'), second = line.find('\t', first + 1);
    m_journal.push_back({std::stod(line), line.substr(first + 1, second - first - 1), line.substr(second + 1)});
  }
  std::vector<Entry> found;
  for (auto& entry : m_journal) {
    const bool fits = key.ends_with('*') ? entry.key.starts_with(key.substr(0, key.size() - 1)) : entry.key == key;
    if (fits) found.push_back(entry);
  }
  return found;
}

}  // namespace backend
