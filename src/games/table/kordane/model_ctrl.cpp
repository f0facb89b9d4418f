#include "games/table/kordane/model_ctrl.h"

#include "app/config/game_error_code.h"
#include "framework/game/client/game_link.h"
#include "games/table/kordane/bet_btn_mgr.h"
#include "games/table/kordane/join.h"
#include "games/table/kordane/poker_see_mgr.h"

REGISTER_COMPONENT(Kordane_ModelCtrl)

namespace {

constexpr std::array AniState{"0-1 blink",
                              "0-2 surprise",
                              "0-3 smile",
                              "0-4 hair",
                              "0-5 turn",
                              "2-1 deal (only deal)",
                              "2-1 deal",
                              "3-1 open",
                              "4-1 the dragon",
                              "4-2 the tiger",
                              "5-1 dragon win",
                              "5-2 tiger win",
                              "5-3 tie",
                              "5-4 dragon win_player win",
                              "5-5 tiger win_player win",
                              "6-1 clear"};
constexpr std::array kNumberVoices{"_One",   "_Two",  "_Three", "_Four",   "_Five",   "_Six",     "_Seven",
                                   "_Eight", "_Nine", "_Ten",   "_Eleven", "_Twelve", "_Thirteen"};
constexpr std::pair<std::string_view, std::string_view> kCueSounds[]{
    {"deal_1", "_deal1"},        {"deal_2", "_deal2"},           {"deal_3", "_deal3"},
    {"deal_4", "_deal4"},        {"open_1", "_open1"},           {"open_2", "_open2"},
    {"FoldCard", "_FoldCard"},   {"clearCard_1", "_clearCard1"}, {"clearCard_2", "_clearCard2"},
    {"ForDragon", "_ForDragon"}, {"ForTiger", "_ForTiger"},      {"PlaceYourBet", "_placeYourBet"},
    {"ItIsTie", "_Tie"},         {"DragonWin", "_DragonWin"},    {"TigerWin", "_TigerWin"}};
constexpr float kCardWay = 0.45f, kBoxWay = 0.3f, kShoeOut = 1000;  // seconds; the last is a place

}  // namespace

// --- who stands there

void Kordane_ModelCtrl::fetch() {
  if (builtIn) return;
  Kordane_ModelLoadCtrl& loader = *m_ModelEntry->ModelLoad;
  loader.m_LoadingBar = m_LoadingBar;
  loader.givenUp = {this, [this] {
    using plexaslib::GameErrorCode;
    join->link->leaveWith(GameErrorCode::GetMsg(GameErrorCode::DISCONNECTED_NETWORK_FAILED));
  }};
  loader.OnPatch();
}

const Kordane_ModelCtrl::Model_Sprite_Render_Data& Kordane_ModelCtrl::wanted() const {
  const size_t model = size_t(builtIn ? m_ModelType : join->data.m_iModelID);
  return modelData.at(model < modelData.size() ? model : 0);
}

Routine Kordane_ModelCtrl::bringIn(Model_Sprite_Render_Data model) {
  m_ActionAnimator->become({});
  if (!builtIn) co_await m_ModelEntry->ModelLoad->OnLoadBundles(model.bundle_name);
  for (const auto& other : modelData) other.m_Bg->setActive(other.m_Bg == model.m_Bg);
  m_ActionAnimator->become(builtIn ? builtIn : m_ModelEntry->ModelLoad->figure());
  m_ActionAnimator->object().setPos(model.position);
  m_ActionAnimator->object().setScale(model.scale);
  m_FoldCardBox->object().setPos(model.foldcardbox_position);
  m_Poker->object().setPos(model.card_position);
}

Routine Kordane_ModelCtrl::FirstSetModel() {
  stopAll();
  m_bModelSettleOK = false;
  co_await bringIn(wanted());
  m_CardBox->object().setPos(wanted().cardbox_position);
  m_Loading->setActive(false);
  m_Poker->alpha = m_FoldCardBox->alpha = 1;
  m_bModelSettleOK = true;
}

Routine Kordane_ModelCtrl::changeModel() {
  const Model_Sprite_Render_Data model = wanted();
  Object& shoe = m_CardBox->object();
  m_CardBox->ResetFoldCardBox();
  if (builtIn || m_ModelEntry->ModelLoad->GetNowInBundleName() == model.bundle_name) {
    m_CardBox->ResetCardBox();
    showCardsLeft();
    co_return;
  }
  m_bModelSettleOK = false;
  co_await seconds(0.5);
  m_Poker->alpha = 0;
  co_await tween::move(shoe, {kShoeOut, shoe.pos().y, 0}, kBoxWay);
  tween::fade(m_FoldCardBox, 0, kBoxWay);
  m_CardBox->ResetCardBox();
  showCardsLeft();
  co_await seconds(0.5);

  m_Loading->setActive(true);
  co_await bringIn(model);
  m_Loading->setActive(false);
  shoe.setPos({kShoeOut, model.cardbox_position.y, 0});
  tween::fade(m_FoldCardBox, 1, kBoxWay);
  co_await tween::move(shoe, model.cardbox_position, kBoxWay);
  m_Poker->alpha = 1;
  m_bModelSettleOK = true;
}

// --- what she does

void Kordane_ModelCtrl::SetModelAni(ModelActType num) {
  if (m_bModelSettleOK) m_ActionAnimator->act(AniState.at(num));
}

void Kordane_ModelCtrl::rest() {
  m_PokerSeeMgr->ShowPokerCheckUI(false);
  m_ActionAnimator->rest();
}

Routine Kordane_ModelCtrl::finished() {
  while (m_ActionAnimator->isActing()) co_await frame();
}

void Kordane_ModelCtrl::Welcome() {
  SndMgr->DelayPlay(Random::global().range(0, 2) ? "_WelcomeMsg2" : "_WelcomeMsg1", 0.4f);
}

void Kordane_ModelCtrl::showCardsLeft(int dealt) {
  const int left = join->data.m_iRemainPoker - dealt;
  m_CardBox->SetCardLeftNum(left, join->data.m_iResetNum);
  m_CardBox->CardBoxUpdate(left);
  if (dealt == 0) m_CardBox->FoldCardUpdate(left);
}

void Kordane_ModelCtrl::openCard(int side) {
  const table::Card card = join->data.card(side);
  tableCards[size_t(side)]->turnUp(table::cardFace(card.suit, card.rank));
  m_PokerSeeMgr->OpenPoker(side);
}

void Kordane_ModelCtrl::showPoint(int side) { m_betBtnMgr->area(side).SetPoint(join->data.card(side).rank + 1); }

void Kordane_ModelCtrl::callCard(int side) {
  const Ref<Sound> has = SndMgr->sound(side ? "_TigerHave" : "_DragonHave");
  SndMgr->Play(has);
  SndMgr->setWaitPlayTime(has->length);
  SndMgr->WaitPlay(kNumberVoices.at(size_t(join->data.card(side).rank)));
}

void Kordane_ModelCtrl::onCue(std::string cue) {
  for (const auto& [name, sound] : kCueSounds)
    if (cue == name) SndMgr->Play(sound);
  for (const int side : {KordaneProtocol::BET_ID_DRAGON, KordaneProtocol::BET_ID_TIGER}) {
    const std::string who = side ? "Tiger" : "Dragon";
    table::TableCard& card = *tableCards[size_t(side)];
    if (cue == (side ? "deal_3" : "deal_2")) card.dealFrom(m_CardBox->object(), kCardWay), showCardsLeft(side + 1);
    if (cue == (side ? "clearCard_2" : "clearCard_1")) card.sweepTo(m_FoldCardBox->object(), kCardWay);
    if (cue == "Open" + who) openCard(side);
    if (cue == "Set" + who + "PointOnBetPanel") showPoint(side);
    if (cue == who + "Have") callCard(side);
  }
}
