#include "lobby/icons/game_icon_item.h"

#include "app/config/game_config.h"
#include "app/download/local_texture_file_io.h"
#include "app/text/localization_system.h"
#include "engine/service/archive.h"
#include "engine/service/http.h"
#include "engine/service/store.h"
#include "entry/catalogue/lobby_game_def.h"
#include "entry/download/string_convert.h"
#include "entry/usage.h"
#include "lobby/icons/game_icon_controller.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(GameIconItem)
REGISTER_COMPONENT(GameIconJPController)

static constexpr const char* kIconFolder = "GameIcon";

void GameIconItem::onCreate() { m_GameIconDefaultSprite = m_GameIcon->picture; }

void GameIconItem::SetData(GameIcon data) {
  m_CurrentData = data;
  object().name = data->GetFileName();
  m_GameName->text = LocalizationSystem::GetGameIconName("id_name_" + data->GetFileName());
  m_LinkingJP->setActive(data->IsLinkingJPOpen());
  m_EventIconImg->object().setActive(false);

  const std::string missing = GameIconController::missingMemory(*data);
  m_MemoryIconMask->object().setActive(!missing.empty());
  m_MemoryText->text = missing;
  m_NewLabel->setActive(missing.empty() && data->IsNew());
  m_HotLabel->setActive(missing.empty() && data->IsHot());
  m_JpUPLabel->setActive(missing.empty() && data->IsJpUp());
  m_ExtraBetLabel->setActive(missing.empty() && data->IsExtraBet());

  m_Chili->setActive(data->GetChili() > 0);
  const auto marks = m_Chili->children();
  for (size_t i = 0; i < marks.size(); ++i) marks[i]->setActive(int32_t(i) < data->GetChili());
  m_Description->object().setActive(!data->GetDescription().empty());
  m_Description->text = data->GetDescription();

  const State state = missing.empty() ? stateOf(*data) : State::Off;
  m_StateIcon->setActive(state != State::Off);
  m_DownLoadIcon->setActive(state == State::NeedsDownload);
  m_UpdateIcon->setActive(state == State::NeedsUpdate);
  showProgress(false);
  start(LoadGameIcon(data));
}

void GameIconItem::ClearData() {
  stopAll();
  m_CurrentData = nullptr;
  showPicture(m_GameIconDefaultSprite);
}

void GameIconItem::onUpdate() {
  float progress = 0;
  const bool loads = m_CurrentData && GameIconController::Exists() &&
                     GameIconController::Instance().isDownloadGame(m_CurrentData->GetGameID(), progress);
  if (loads != m_ProgressIcon->activeSelf()) showProgress(loads);
  if (!loads) return;
  m_GameIconMask->fill = 1 - progress;
  m_ProgressValueText->text = text::number(progress * 100, "0");
}

void GameIconItem::showProgress(bool shows) {
  m_GameIconMask->object().setActive(shows);
  m_ProgressIcon->setActive(shows);
}

void GameIconItem::OnClickGameIcon() {
  bool isCovered = false;
  GameIconController::isCovered(isCovered);
  if (!m_CurrentData || isCovered) return;
  if (m_CurrentData->GetGameType() == GameType::Live)
    return GameIconController::opensLiveCasino(m_CurrentData->GetLiveGameLogo());
  lobbyUsage(2999002, "", m_CurrentData->GetGameID());
  GameIconController::Instance().DownloadAndLoadingGame(m_CurrentData);
}

// --- what is here of its bundle

GameIconItem::State GameIconItem::stateOf(const GameIconData& game) {
  if (game.GetIsWebH5Game() || game.GetGameType() == GameType::Live || !game.GetExternalUrl().empty() ||
      !game.GetExternalUrlWithLogout().empty())
    return State::Off;
  for (const std::string& bundle : {game.GetSceneName() + "_low", game.GetSceneName()})
    if (files::has("Downloads/" + bundle + "/" + bundle + "_info.bin")) return stateOfBundle(bundle);
  return State::NeedsDownload;
}

GameIconItem::State GameIconItem::stateOfBundle(const std::string& bundle) try {
  const auto known = GameIconController::Instance().sceneCrcs().children(bundle);
  if (known.empty()) return State::Off;
  const std::string place = "Downloads/" + bundle + "/" + bundle;
  const std::string note = PX_StringConvert::GetString(lzf::unpack(files::read(place + "_info.bin"), 1 << 16));
  const bool isNew = note.substr(0, note.find('\n')) == known[0].get("crc") && files::has(place + "_0.bin");
  return isNew ? State::Off : State::NeedsUpdate;
} catch (const Error&) {  // the note is damaged
  return State::NeedsUpdate;
}

// --- pictures

Routine GameIconItem::LoadGameIcon(GameIcon data) {
  const std::string file = data->GetFileName(), name = file + ".png";
  Ref<Picture> picture;
  if (LocalTextureFileIO::CheckTextureExistsForGameIcon(name, kIconFolder, file))
    picture = LocalTextureFileIO::LoadTextureFromFile(name, kIconFolder);
  if (!picture) {
    const Http answer = http::get(plexaslib::GameConfig_PX::GetAssetbundleCDNRootURL("/GameIcon/" + http::escape(name)),
                                  {}, 30, http::kPicture);
    co_await answer;
    if (answer.status() == 200) picture = Picture::decode(answer.body(), file);
    if (!picture) co_return;
    LocalTextureFileIO::SaveTextureToFile(answer.body(), name, kIconFolder);
    GameIconController::Instance().keepIconVersion(file);
  }
  showPicture(picture);
  co_await loadEventIcon(data);
}

Routine GameIconItem::loadEventIcon(GameIcon data) {
  const std::string& file = data->GetFileName();
  const std::string url = LobbyGameDef::Instance().GetEventIconUrl(file, LocalizationSystem::GetLangStr());
  if (url.empty()) co_return;
  Ref<Picture> picture = GameIconController::Instance().m_EventIconTexDict[file];
  if (!picture) {
    const Http answer = http::get(url, {}, 30, http::kPicture);
    co_await answer;
    if (answer.status() == 200) picture = Picture::decode(answer.body(), "EventIcon");
    if (!picture) co_return;
    GameIconController::Instance().m_EventIconTexDict[file] = picture;
  }
  m_EventIconImg->picture = picture;
  m_EventIconImg->nativeSize();
  m_EventIconImg->object().setActive(true);
}

void GameIconItem::showPicture(Ref<Picture> picture) {
  for (const Ref<Image>& image : {m_GameIcon, m_GameIconMask, m_MemoryIconMask}) image->picture = picture;
}

void GameIconJPController::onUpdate() {
  if (m_LinkingJPText->object().active() && ClientNetwork::IsInstanceExist())
    m_LinkingJPText->text = ClientNetwork::Instance().fortuneTotal();
}
