#include "framework/kit/runtime/game_log.h"

#include "engine/service/http.h"
#include "framework/kit/runtime/game.h"

namespace kit {
namespace {

constexpr int32_t kUploadPauseMs = 100;

void writeTagged(log::Level level, const std::string& tag, std::string_view message) {
  const std::string line = tag + std::string(message);
  log::write(level, line);
  if (const auto game = Game::find(); game && game->upload.pump) game->upload.lines.push_back(line);
}

Routine uploadLines(Ref<Game> game) {
  static const std::string session = text::number(Random::global().range(0, 1000), "0000");
  for (;; co_await frame()) {
    if (game->upload.lines.empty()) continue;
    const std::string line = std::move(game->upload.lines.front());
    game->upload.lines.pop_front();
    http::Headers headers = game->upload.data;
    headers.insert({{"app", game->options.logApp}, {"session", session}});
    const Http sent = http::post(game->options.logServer, line, headers);
    co_await sent;
    if (!sent.error().empty())
      log::write(log::Failure, text::format("[LOG FAILED] err: {0}, sendMsg:{1}", {sent.error(), line}));
    co_await waitTime(kUploadPauseMs);
  }
}

}  // namespace

void GameLog::Log(std::string_view msg) { writeTagged(log::Info, Game::currentOptions().infoTag, msg); }
void GameLog::Warning(std::string_view msg) { writeTagged(log::Warning, Game::currentOptions().warningTag, msg); }
void GameLog::Error(std::string_view msg) { writeTagged(log::Failure, Game::currentOptions().errorTag, msg); }

void GameLog::enableHttpLog(bool on) {
  Game& game = Game::current();
  PSJob::RemoveJob(std::exchange(game.upload.pump, {}));
  if (on && !game.options.logServer.empty()) game.upload.pump = PSJob::AddJob(uploadLines(game));
}

void GameLog::SetData(const std::string& key, const std::string& value) { Game::current().upload.data[key] = value; }
void GameLog::RemoveData(const std::string& key) { Game::current().upload.data.erase(key); }
void GameLog::Reset() { Game::current().upload.data.clear(); }

}  // namespace kit
