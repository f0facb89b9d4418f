#include "lobby/download/lobby_downloader.h"

#include <algorithm>

#include "app/config/game_config.h"
#include "app/config/game_error_code.h"
#include "app/main/game_app.h"
#include "app/main/scene_flow.h"
#include "engine/service/archive.h"
#include "engine/service/store.h"
#include "engine/service/xml.h"
#include "framework/game/core/crc32.h"
#include "lobby/catalogue/usage.h"
#include "lobby/download/bundle_cache.h"
#include "lobby/download/string_convert.h"
#include "session/client/user_client.h"

REGISTER_COMPONENT(LobbyDownloader)

using plexaslib::GameConfig_PX;

namespace {

constexpr size_t kLongestSplit = 512000, kLongestList = 4 << 20;

void closeGame() {
  if (const auto old = std::exchange(LobbyDownloader::m_bundle, nullptr)) old->close(true);
}
[[maybe_unused]] const bool g_closesGames = (ExitGame::leaving.add(&closeGame), true);

bool isSessionLost() {
  const ISessionObject* session = GameApp::Session();
  if (!session) return false;
  const auto* user = session->userClient();
  return !user || user->IsDisconnected();
}

uint32_t crcIn(const Xml& element) {
  int64_t crc = -1;
  if (!text::parse(element.get("crc"), crc) || crc != int64_t(uint32_t(crc)))
    throw Error("a check number of the version list is none: " + element.get("crc"));
  return uint32_t(crc);
}

}  // namespace

void LobbyDownloader::StartAssetbundleDownload(const std::string& sSceneName, int32_t iGameID) {
  if (m_bInitAssetbundle) return;
  StopDownloadBundle();
  m_bInitAssetbundle = true;
  m_sSceneName = sSceneName;
  m_iGameID = iGameID;
  start(bring());
}

void LobbyDownloader::StopDownloadBundle() {
  stopAll();
  if (m_downloader) m_downloader->request.cancel();
  m_downloader = nullptr;
  m_ABBuffer = {};
  m_splitFiles.clear();
  m_iCurrentIndex = 0;
  m_fProcess = 0;
  m_bInitAssetbundle = m_bFinished = m_bFirstCombining = false;
  m_DownloadFinishCallBack = {};
  m_DownloadFailedCallBack = {};
}

void LobbyDownloader::onUpdate() {
  if (!m_downloader || m_splitFiles.empty()) return;
  const float now = (float(m_iCurrentIndex) + m_downloader->request.progress()) / float(m_splitFiles.size());
  m_fProcess = std::max(m_fProcess, now);
}

Routine LobbyDownloader::bring() {
  co_await frame();  // whoever starts it has set its callbacks by then
  if (!bundles::isPlainName(m_sSceneName)) co_return fail("there is no such scene: " + m_sSceneName);

  const auto list = std::make_shared<Fetch>();
  list->address = [scene = m_sSceneName] {
    return GameConfig_PX::GetAssetbundleCDNVersionURL("/" + scene + "_version.bin" + breaksCaches());
  };
  list->accepts = {this, &LobbyDownloader::readVersion};
  list->stops = &isSessionLost;
  co_await fetch(list);
  if (!list->isThere) co_return fail("there is no version list");

  for (; m_iCurrentIndex < m_splitFiles.size(); ++m_iCurrentIndex) {
    const SplitFile piece = m_splitFiles[m_iCurrentIndex];
    if (!takeFromHere(piece)) {
      m_downloader = std::make_shared<Fetch>();
      m_downloader->address = [scene = m_sSceneName, piece] {
        return GameConfig_PX::GetAssetbundleCDNVersionURL("/" + scene + "/" + piece.name + breaksCaches());
      };
      m_downloader->accepts = [piece](const std::string& bytes) {
        return bytes.size() <= kLongestSplit && Crc32::CountCrc(bytes) == piece.crc;
      };
      m_downloader->stops = &isSessionLost;
      co_await fetch(m_downloader);
      if (!m_downloader->isThere) co_return fail(piece.name + " could not be had");
      takeFromServer(piece, m_downloader->body());
      m_downloader = nullptr;
    }
    m_fProcess = std::max(m_fProcess, float(m_iCurrentIndex + 1) / float(m_splitFiles.size()));
    co_await frame();
  }
  keepBundle();
}

bool LobbyDownloader::readVersion(const std::string& packed) {
  const std::string text = PX_StringConvert::GetString(lzf::unpack(packed, kLongestList));
  const size_t begin = text.find("<PXGameConfig>");
  if (begin == text.npos) throw Error("the version list is none");
  const auto entries = Xml::parse(std::string_view(text).substr(begin)).children(m_sSceneName);
  if (entries.empty()) throw Error("the version list knows nothing of " + m_sSceneName);
  m_iAssetbundleCrc = crcIn(entries[0]);
  m_splitFiles.clear();
  for (const Xml& file : entries[0].children("SplitFile")) {
    m_splitFiles.push_back({file.get("file"), crcIn(file)});
    if (!bundles::isPlainName(m_splitFiles.back().name)) throw Error("a file can't be called " + file.get("file"));
  }
  return !m_splitFiles.empty();
}

bool LobbyDownloader::takeFromHere(const SplitFile& piece) try {
  if (!files::has(folder() + piece.name)) return false;
  const std::string bytes = files::read(folder() + piece.name);
  const bool isFirst = m_iCurrentIndex == 0, isLast = m_iCurrentIndex + 1 == m_splitFiles.size();
  if (bytes.size() > kLongestSplit || Crc32::CountCrc(bytes) != piece.crc) {
    if (isFirst) report(2999003);
    return false;
  }
  m_ABBuffer.append(bytes.rbegin(), bytes.rend());
  if (isFirst) {
    m_bFirstCombining = true;
    report(2999005);
  } else if (isLast) {
    report(2999006);
  }
  return true;
} catch (const Error& e) {
  log::write(log::Warning, std::string("A downloaded file can't be read: ") + e.what());
  return false;
}

void LobbyDownloader::takeFromServer(const SplitFile& piece, const std::string& bytes) {
  m_ABBuffer.append(bytes.rbegin(), bytes.rend());
  try {
    files::write(folder() + piece.name, bytes);
  } catch (const std::exception& e) {  // the game can be played all the same
    log::write(log::Warning, std::string("A downloaded file is not kept: ") + e.what());
  }
  if (m_iCurrentIndex == 0) report(2999003);
  if (m_iCurrentIndex + 1 == m_splitFiles.size()) report(m_bFirstCombining ? 2999006 : 2999004);
}

void LobbyDownloader::report(int32_t event) { lobbyUsage(event, m_sSceneName, m_iGameID); }

void LobbyDownloader::keepBundle() {
  const uint32_t crc = Crc32::CountCrc(m_ABBuffer);
  if (crc != m_iAssetbundleCrc) {
    files::remove(folder());
    return fail(text::format("its pieces make {0} and not {1}", {crc, m_iAssetbundleCrc}));
  }
  const Ref<Bundle> opened = Bundle::open(std::exchange(m_ABBuffer, {}));
  if (!opened) return fail("its pieces make no bundle");
  closeGame();
  Bundle::dropUnused();
  m_bundle = opened;
  tidy();
  m_bFinished = true;
  m_fProcess = 1;
  m_DownloadFailedCallBack = {};
  if (const auto finished = std::exchange(m_DownloadFinishCallBack, {})) finished();
}

// The lobby's icons read the note; pieces that the version list no longer has are of no use to anybody.
void LobbyDownloader::tidy() {
  const std::string note = m_sSceneName + "_info.bin";
  try {
    files::write(folder() + note, lzf::pack(PX_StringConvert::GetBytes(std::to_string(m_iAssetbundleCrc) + "\n")));
    for (const std::string& file : files::list(folder()))
      if (file != note && std::ranges::find(m_splitFiles, file, &SplitFile::name) == m_splitFiles.end())
        files::remove(folder() + file);
  } catch (const std::exception& e) {
    log::write(log::Warning, std::string("The folder of a game can't be tidied: ") + e.what());
  }
}

void LobbyDownloader::fail(std::string_view why) {
  log::write(log::Warning, "The bundle of " + m_sSceneName + " is missing: " + std::string(why));
  const auto failed = m_DownloadFailedCallBack;
  StopDownloadBundle();
  if (failed)
    failed(isSessionLost() ? "" : plexaslib::GameErrorCode::GetMsg(plexaslib::GameErrorCode::SYSTEM_LOADER_FAILED));
}
