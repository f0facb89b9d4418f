#include "lobby/gems/gem_ctrl.h"

#include "app/config/game_config.h"
#include "app/download/local_texture_file_io.h"
#include "app/main/game_app.h"
#include "engine/draw/camera.h"
#include "engine/service/crypto.h"
#include "entry/usage.h"
#include "lobby/gems/gem_launcher.h"
#include "lobby/icons/game_icon_controller.h"
#include "lobby/pages/web.h"
#include "net/client/user_client.h"

REGISTER_COMPONENT(PlayerGemCtrl)

using plexaslib::GameConfig_PX;

namespace {

constexpr int32_t m_iCurrencyID = 1;
constexpr const char* m_sImgFileFolder = "GemPromoImg";

// Who the player is and what they hold, for the promotion's page, which has the same key.
std::string linkParameter(int32_t gems) {
  const auto cipherSetting = [](const char* path) {
    std::string bytes = GameConfig_PX::getFeatureSetting(path);
    bytes.resize(16);
    return bytes;
  };
  const Json told = Json::object()
                        .set("PlayerAccount", GameApp::user()->userName())
                        .set("GemAmount", gems)
                        .set("TimeStamp", text::number((Clock::unixMs() + 500) / 1000));
  return http::escape(crypto::base64(
      crypto::encrypt(crypto::Aes, cipherSetting("GemPromo/Key"), cipherSetting("GemPromo/IV"), told.write())));
}

}  // namespace

void PlayerGemCtrl::onStart() {
  m_RootObj->setActive(false);
  if (!GameApp::user() || !PlayerGemLauncher::Exists()) return;
  PlayerGemLauncher::Instance().m_PointServiceEvent.add({this, &PlayerGemCtrl::OnServerBroadcast});
  Touch& handle = *m_MainCanvasGroup->object().get<Touch>();
  handle.down.add({this, [this] { m_bIsDrag = false; }});
  handle.dragBegin.add({this, &PlayerGemCtrl::OnBeginDrag});
  handle.drag.add({this, &PlayerGemCtrl::OnDrag});
  handle.dragEnd.add({this, &PlayerGemCtrl::OnEndDrag});
  start(Init());
}

Routine PlayerGemCtrl::Init() {
  constexpr uint8_t kAskPoints = 10;
  while (!GameIconController::Exists() || !GameIconController::CheckAllPageClose()) co_await frame();
  if (!GameApp::user()) co_return;
  GameApp::user()->SendCommandToService(Va2::Types::ServiceType::POINT_SERVICE,
                                        Va2::Common::Command(kAskPoints, m_iCurrencyID));
  co_await GetSettingByApi(false);
}

Routine PlayerGemCtrl::GetSettingByApi(bool withPicture) {
  while (GameApp::user()) {
    const Http request =
        postForm(GameConfig_PX::GetAPIUrl() + "pointpicture", {{"PlayerAccount", GameApp::user()->userName()}},
                 {{"merchantName", GameConfig_PX::GetAPImerchantName()}}, 15);
    co_await request;
    if (request.status() == 200) {
      if (!takeSettings(request.body())) co_return;
      m_RootObj->setActive(m_bGemEnable);
      m_ComingSoonObj->setActive(!m_bImageEnable);
      if (withPicture && m_bImageEnable) co_await GetPromoImg();
      co_return;
    }
    log::write(log::Warning, text::format("[PlayerGemCtrl] No settings: {0} {1}", {request.status(), request.error()}));
    co_await seconds(15);
  }
}

bool PlayerGemCtrl::takeSettings(const std::string& body) try {
  const Json reply = Json::parse(body);
  if (reply["Code"].whole() != 0 || !reply.has("Data")) throw Error(body);
  if (reply["Data"].count() == 0) return false;
  const Json settings = reply["Data"].at(0);
  for (const auto& [key, flag] : {std::pair{"PointEnable", &m_bGemEnable},
                                  {"ImageEnable", &m_bImageEnable},
                                  {"LinkParameterEnable", &m_bLinkParameterEnable}})
    if (settings.has(key)) *flag = settings[key].truth();
  if (settings.has("ImageUrl")) m_sPromoImgUrl = settings["ImageUrl"].text();
  if (settings.has("Link")) m_sPromoLinkUrl = settings["Link"].text();
  if (settings.has("FileName")) m_sPromoImgFileName = settings["FileName"].text() + ".png";
  return true;
} catch (const std::exception& e) {
  log::write(log::Warning, std::string("[PlayerGemCtrl] The settings were refused: ") + e.what());
  return false;
}

Routine PlayerGemCtrl::GetPromoImg() {
  m_LoadingObj->setActive(true);
  Ref<Picture> picture;
  for (;;) {
    co_await loadPicture({m_sPromoImgUrl + breaksCaches(), m_sImgFileFolder, m_sPromoImgFileName}, &picture);
    if (picture) break;
    co_await seconds(30);
  }
  LocalTextureFileIO::DeleteTexture({m_sPromoImgFileName}, m_sImgFileFolder);
  m_PromoImg->picture = picture;
  m_PromoImg->object().setActive(true);
  m_LoadingObj->setActive(false);
}

void PlayerGemCtrl::OnServerBroadcast(int32_t result, int32_t currency, int32_t points, int32_t buffer) {
  if (result != 0 || currency != m_iCurrencyID) return;
  m_GetAmtTxt->text = text::number(points);
  const int32_t before = std::exchange(m_iCurPoint, points);
  m_progress.stop();
  m_progress = start(showProgress(before != 0 && before < points, std::clamp(float(buffer) / 10000, 0.f, 1.f)));
}

Routine PlayerGemCtrl::showProgress(bool full, float share) {
  tween::killOn(this);
  tween::killOn(m_ProgressParticle);
  m_ProgressParticle->color.a = 1;
  if (full) {
    co_await fillTo(1, 0.25f);
    m_ProgressImg->fill = 0;
  }
  co_await fillTo(share, full ? 0.25f : 0.5f);
  tween::fade(m_ProgressParticle, 0, 0.5f);
}

Tween PlayerGemCtrl::fillTo(float share, float secs) {
  return tween::value(this, m_ProgressImg->fill, share, secs, [this](float fill) {
    Object& glow = m_ProgressParticle->object();
    m_ProgressImg->fill = fill;
    glow.setPos({lerp(m_ProgrssParticleBound.x, m_ProgrssParticleBound.y, fill), glow.pos().y});
  });
}

void PlayerGemCtrl::OnPointUp() {
  constexpr int32_t kOpened = 4000099;  // of the usage log
  if (m_bIsDrag) return;
  lobbyUsage(kOpened, "", 0);
  m_PromoImg->object().setActive(false);
  m_WindowObj->setActive(true);
  m_window = start(GetSettingByApi(true));
}

void PlayerGemCtrl::OnCloseBtn() {
  m_window.stop();
  m_LoadingObj->setActive(false);
  m_WindowObj->setActive(false);
}

void PlayerGemCtrl::OpenURLLink() {
  if (m_sPromoLinkUrl.empty()) return;
  if (!m_bLinkParameterEnable) return openPage(m_sPromoLinkUrl);
  const bool hasQuery = m_sPromoLinkUrl.find('?') != std::string::npos;
  openPage(m_sPromoLinkUrl + (hasQuery ? "&" : "?") + "Param=" + linkParameter(m_iCurPoint));
}

void PlayerGemCtrl::OnBeginDrag(const Pointer& finger) {
  m_bIsDrag = true;
  m_vecOffset = m_MainCanvasGroup->object().worldPos() - Camera::main()->toWorld(finger.pos - finger.delta);
  tween::fade(m_MainCanvasGroup, 0.5f, 1);
}

void PlayerGemCtrl::OnDrag(const Pointer& finger) {
  m_MainCanvasGroup->object().setWorldPos(Camera::main()->toWorld(finger.pos) + m_vecOffset);
}

void PlayerGemCtrl::OnEndDrag() {
  tween::killOn(m_MainCanvasGroup);
  m_MainCanvasGroup->alpha = 1;
}
