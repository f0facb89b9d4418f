#include "lobby/account/agreement_page.h"

#include "app/config/agreement_msg.h"
#include "app/config/game_config.h"
#include "app/config/resource_load.h"
#include "app/main/game_app.h"
#include "app/sound/sound_manager.h"
#include "engine/service/crypto.h"
#include "engine/service/store.h"
#include "lobby/bars/lobby_top_bar.h"
#include "lobby/icons/game_icon_controller.h"
#include "net/client/user_client.h"

REGISTER_COMPONENT(AgreementPageControl)

using plexaslib::GameConfig_PX;

[[maybe_unused]] static const bool g_opensAgreement = [] {
  GameIconController::agreementPage = [](Callback<void()> closed) {
    const auto page = scene::one<AgreementPageControl>();
    if (!page || page->isConfirmed()) return closed();
    page->m_AgreementConfirmBtnClickedCB.add(std::move(closed));
    page->OpenAgreement();
  };
  Lobby_TopBar::opensAgreement.add([] {
    if (const auto page = scene::one<AgreementPageControl>()) page->OpenAgreement();
  });
  return true;
}();

// Each account is asked once for each version of the words, whatever language it reads.
static std::string keyOfAccount() {
  const auto user = GameApp::user();
  return "AgreementOf" + text::number(user ? user->accountId().id : 0);
}
static std::string version() { return text::number(crypto::crc32(plexaslib::AgreementMsg::inAllLanguages())); }

bool AgreementPageControl::isConfirmed() { return settings::get(keyOfAccount()) == version(); }

// The language may have been chosen since the login screen began.
void AgreementPageControl::onCreate() { plexaslib::AgreementMsg::StartLoad(); }

void AgreementPageControl::OpenAgreement() {
  std::string text = plexaslib::AgreementMsg::GetAgreementMsgContent();
  const std::string shown = GameConfig_PX::GetAgentNameReplaceShow();
  text = text::replaced(text, "%AgentName", shown.empty() ? GameConfig_PX::GetAgentName() : shown);
  text = text::replaced(text, "%AgreementSpec", GameConfig_PX::GetAgreementSpec());
  m_agreementMsg->text = text;
  m_goAgreementPage->setActive(true);

  const auto content = m_scroll->content;
  content->setSize({content->size().x, m_agreementMsg->height() + 24});
  m_scroll->place = {0, 1};
}

void AgreementPageControl::onConfirm() {
  m_goAgreementPage->setActive(false);
  settings::set(keyOfAccount(), version());
  settings::save();
  const auto confirmed = std::exchange(m_AgreementConfirmBtnClickedCB, {});
  confirmed();
  plexaslib::SoundManager::Instance().playSoundFromDic(PX_ResourceLoad::SOUND_SYSTEM_DEF_BTN_CLICKED);
}
