#include "framework/game/movie/movie_download.h"

#include "app/config/game_config.h"
#include "engine/core/crc32.h"
#include "engine/service/http.h"
#include "engine/service/store.h"
#include "engine/ui/media.h"

REGISTER_COMPONENT(pX_MovieDownload)

namespace {

constexpr const char* kFolder = "_Movie/";
constexpr int kMostDownloads = 4;  // of one film, for a check number that never fits

const std::string& bodyOf(const Http& answer) {
  if (!answer.error().empty()) throw Error(answer.error());
  if (answer.status() != 200) throw Error("HTTP " + std::to_string(answer.status()));
  return answer.body();
}

}  // namespace

std::string pX_MovieDownload::GetPath() { return files::place(kFolder) + "/"; }

bool pX_MovieDownload::load(Ref<Video> player, const std::string& MovieName) const {
  if (!m_bMovieExist) return false;
  player->url = "file://" + GetPath() + MovieName + ".mp4";
  return player->isPlayable();
}

void pX_MovieDownload::StartDownLoad(const std::string& MovieName) {
  m_bMovieExist = false;
  m_download.stop();
  m_download = start(bring(MovieName));
}

Routine pX_MovieDownload::bring(std::string name) {
  const std::string from = plexaslib::GameConfig_PX::GetAssetbundleCDNVersionURL("/_Movie/" + name);
  const std::string number = kFolder + name + ".txt", film = kFolder + name + ".mp4";
  try {
    const Http check = http::get(from + ".txt");
    co_await check;
    files::write(number, bodyOf(check));
    const std::string expected = check.body().substr(0, check.body().find_first_of("\r\n"));
    for (int downloads = 0;; ++downloads) {
      if (files::has(film)) {
        m_bMovieExist = std::to_string(Crc32::CountCrc(files::read(film))) == expected;
        show(m_bMovieExist ? "" : "Start Download.");
      }
      if (m_bMovieExist || downloads == kMostDownloads) co_return;
      const Http whole = http::get(from + ".mp4", {}, 30, http::kDownload);
      co_await whole;
      files::write(film, bodyOf(whole));
    }
  } catch (const std::exception& e) {
    log::write(log::Warning, "the film " + name + " can't be had: " + e.what());
    show(DEF_DOWNLOAD_ERROR);
  }
}

void pX_MovieDownload::show(std::string_view status) {
  if (m_txtStatus) m_txtStatus->text = status;
}
