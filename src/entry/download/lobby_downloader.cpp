#include "entry/download/lobby_downloader.h"

#include <algorithm>
#include <atomic>
#include <thread>

#include "app/config/game_config.h"
#include "app/config/game_error_code.h"
#include "app/main/game_app.h"
#include "app/main/scene_flow.h"
#include "engine/core/crc32.h"
#include "engine/core/world.h"
#include "engine/service/archive.h"
#include "engine/service/store.h"
#include "entry/download/bundle_cache.h"
#include "entry/download/string_convert.h"
#include "entry/usage.h"
#include "net/client/user_client.h"

REGISTER_COMPONENT(LobbyDownloader)

using plexaslib::GameConfig_PX;

namespace {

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

// Which version of an archive lies unpacked: a note beside it.
std::string noteOf(const PiecedFile& archive) {
  const std::string& file = archive.target;
  return text::format("{0}\n{1}\n{2}\n", {files::changedMs(file), files::size(file), archive.splits.crc});
}
std::string notePlace(const PiecedFile& archive) { return archive.folder() + archive.name + "_info.bin"; }

bool isUnpacked(const PiecedFile& archive) try {
  const std::string note = notePlace(archive);
  return files::has(archive.target) && files::has(note) &&
         PX_StringConvert::GetString(lzf::unpack(files::read(note))) == noteOf(archive);
} catch (const Error&) {
  return false;
}

void keepNote(const PiecedFile& archive) try {
  files::write(notePlace(archive), lzf::pack(PX_StringConvert::GetBytes(noteOf(archive))));
} catch (const std::exception& e) {  // then it is unpacked again next time
  log::write(log::Warning, std::string("An archive's version is not kept: ") + e.what());
}

struct Unpacking {
  std::atomic<bool> isDone{false};
  std::string problem;
};

// A large archive takes a while, and the lobby goes on meanwhile.
void unpackBeside(const std::string& archive, const std::string& folder, std::shared_ptr<Unpacking> u) {
  std::thread([=] {
    try {
      zip::unpack(archive, folder);
    } catch (const std::exception& e) {
      u->problem = e.what();
    }
    u->isDone = true;
  }).detach();
}

}  // namespace

void LobbyDownloader::StartAssetbundleDownload(const std::string& sSceneName, int32_t iGameID) {
  if (m_bInitAssetbundle) return;
  StopDownloadBundle();
  m_bInitAssetbundle = true;
  m_sSceneName = sSceneName;
  m_iGameID = iGameID;
  m_movedAt = Clock::real();
  start(bring());
}

void LobbyDownloader::StopDownloadBundle() {
  stopAll();
  if (m_file && m_file->request) m_file->request->request.cancel();
  m_file = nullptr;
  m_ABBuffer = {};
  m_fProcess = m_fResources = m_fMoved = 0;
  m_bInitAssetbundle = m_bFinished = m_bFirstCombining = false;
  m_DownloadFinishCallBack = {};
  m_DownloadFailedCallBack = {};
}

void LobbyDownloader::onUpdate() {
  if (m_file) riseTo(m_file->take ? m_fResources + m_file->progress() * (1 - m_fResources) : m_file->progress() / 2);
}

void LobbyDownloader::riseTo(float progress) {
  constexpr float kNoticed = 0.01f;
  m_fProcess = std::max(m_fProcess, progress);
  if (m_fProcess < m_fMoved + kNoticed) return;
  m_fMoved = m_fProcess;
  m_movedAt = Clock::real();
}

bool LobbyDownloader::hangs() const {
  constexpr double kPatience = 5;
  return m_bInitAssetbundle && Clock::real() - m_movedAt > kPatience;
}

Routine LobbyDownloader::bring() {
  co_await frame();  // whoever starts it has set its callbacks by then
  if (!bundles::isPlainName(m_sSceneName)) co_return fail("there is no such scene: " + m_sSceneName);
  const bool isLow = m_sSceneName.find("_low") != m_sSceneName.npos;  // it needs the same ones
  if (const std::string game = m_sSceneName.substr(0, isLow ? m_sSceneName.find('_') : m_sSceneName.npos);
      resources.contains(game)) {
    m_file = fileOf(game + "_Resources");
    co_await bringResources(game, m_file);
    if (m_fResources == 0) co_return fail("its resources are not there");
  }

  m_file = fileOf(m_sSceneName);
  m_file->take = {this, &LobbyDownloader::take};
  co_await fetchList(m_file);
  if (!m_file->isListed) co_return fail("there is no version list");
  co_await fetchPieces(m_file);
  if (!m_file->isThere) co_return fail(m_file->splits.files[m_file->done].name + " could not be had");
  keepBundle();
}

std::shared_ptr<PiecedFile> LobbyDownloader::fileOf(const std::string& name) {
  const auto file = std::make_shared<PiecedFile>();
  file->name = name;
  file->list = [name] {
    return GameConfig_PX::GetAssetbundleCDNVersionURL("/" + name + "_version.bin" + breaksCaches());
  };
  file->piece = [name](const std::string& piece) {
    return GameConfig_PX::GetAssetbundleCDNVersionURL("/" + name + "/" + piece + breaksCaches());
  };
  file->stops = &isSessionLost;
  return file;
}

Routine LobbyDownloader::bringResources(std::string game, std::shared_ptr<PiecedFile> archive) {
  const std::string name = archive->name, folder = name + "/Resources";
  archive->target = archive->folder() + name + ".zip";
  co_await fetchList(archive);
  if (!archive->isListed) co_return;

  if (isUnpacked(*archive)) {
    riseTo(0.45f);
    const Http whole = http::get("file://" + files::place(archive->target), {}, 30, http::kDownload);
    co_await whole;
    archive->isThere = whole.error().empty() && Crc32::CountCrc(whole.body()) == archive->splits.crc;
    if (archive->isThere && opens(game, folder)) co_return;
  }
  if (!archive->isThere) {
    files::remove(archive->folder() + archive->splits.files[0].name);  // the server counts by the first one
    co_await fetchPieces(archive);
    if (!archive->isThere) co_return;
  }
  const auto unpacking = std::make_shared<Unpacking>();
  unpackBeside(archive->target, folder, unpacking);
  co_await until([unpacking] { return unpacking->isDone.load(); });
  if (unpacking->problem.empty() && opens(game, folder)) co_return keepNote(*archive);
  log::write(log::Warning, "The archive " + name + " is of no use: " + unpacking->problem);
  files::remove(archive->folder());
}

bool LobbyDownloader::opens(const std::string& game, const std::string& folder) {
  bool isOpen = false;
  attempt(this, "the resources of " + game, [&] { isOpen = resources.at(game)(folder); });
  if (isOpen) riseTo(m_fResources = 0.5f);
  return isOpen;
}

void LobbyDownloader::take(const SplitList::File& piece, const std::string& bytes, bool wasHere) {
  const bool isFirst = m_file->done == 0, isLast = m_file->done + 1 == m_file->splits.files.size();
  m_ABBuffer.append(bytes.rbegin(), bytes.rend());
  if (isFirst) {
    m_bFirstCombining = wasHere;
    if (!wasHere && files::has(folder() + piece.name)) report(2999003);  // a damaged one
    report(wasHere ? 2999005 : 2999003);
  }
  if (isLast && !(isFirst && wasHere)) report(wasHere || m_bFirstCombining ? 2999006 : 2999004);
  if (!wasHere) files::keep(folder() + piece.name, bytes);  // the game can be played all the same
}

void LobbyDownloader::report(int32_t event) { lobbyUsage(event, m_sSceneName, m_iGameID); }

void LobbyDownloader::keepBundle() {
  const uint32_t crc = Crc32::CountCrc(m_ABBuffer);
  if (crc != m_file->splits.crc) {
    files::remove(folder());
    return fail(text::format("its pieces make {0} and not {1}", {crc, m_file->splits.crc}));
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
    files::write(folder() + note, lzf::pack(PX_StringConvert::GetBytes(std::to_string(m_file->splits.crc) + "\n")));
    for (const std::string& file : files::list(folder()))
      if (file != note &&
          std::ranges::find(m_file->splits.files, file, &SplitList::File::name) == m_file->splits.files.end())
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
