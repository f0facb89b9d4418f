#include "framework/game/bars/extra_bet.h"

namespace {

constexpr Vec3 kWhole{1, 1, 1}, kNothing{0, 0, 0};
constexpr const char *kOffer = "extra_bet_offer", *kTip = "extra_bet_tip";  // ids of their tweens

Tween grow(const Ref<Object>& o, Vec3 to, float secs, float delay = 0) {
  return tween::scale(o, to, secs).ease(Ease::OutBack).delay(delay).id(kOffer);
}
Object& of(const Ref<Image>& image) { return image->object(); }

}  // namespace

void PX_U_ExtraBetBtnCtrl::Init() {
  m_goCntr->setActive(false);
  m_goExtraBetOn->setActive(false);
}
void PX_U_ExtraBetBtnCtrl::SetExtraBetShow(bool bShow) {
  m_isShow = bShow;
  m_goCntr->setActive(bShow);
}
void PX_U_ExtraBetBtnCtrl::SetExtraBetOnOff(bool isOn) {
  m_isOn = isOn;
  m_goCntr->setActive(true);
  m_goExtraBetOn->setActive(isOn);
  if (m_cbExtraBetTurn) m_cbExtraBetTurn(isOn);
}

void PX_U_ExtraBetUIClick::InitView() {
  m_tfCntr->setScale(kNothing);
  of(m_imgBtn_Off).setScale(kWhole);
  of(m_imgBtn_On).setScale({1.1f, 1.1f, 1});
  of(m_imgCircleLight).setScale(kNothing);
  m_imgCircleLight->color = {};
  of(m_imgHand).setScale(kWhole);
  of(m_imgHand).setPos({of(m_imgHand).pos().x, -30, 0});
  for (const Ref<Image>& i : {m_imgBtn_Off, m_imgBtn_On, m_imgCircleLight, m_imgHand}) i->setEnabled(false);
}

void PX_U_ExtraBetUIClick::DoActive(Callback<void()> done) {
  Object& hand = of(m_imgHand);
  const Callback<void()> release{this, [this, done] {
    m_imgCircleLight->setEnabled(true);
    tween::fade(m_imgCircleLight, 0, 0.5f).ease(Ease::InQuad).delay(0.1f).id(kOffer);
    tween::scale(of(m_imgCircleLight), {0.2f, 0.2f, 1}, 0.6f).id(kOffer);
    of(m_imgBtn_Off).setScale({1.1f, 1.1f, 1});
    tween::scale(of(m_imgBtn_Off), kWhole, 0.3f).id(kOffer);
    m_imgBtn_On->setEnabled(true);
    tween::scale(of(m_imgBtn_On), kWhole, 0.3f).id(kOffer).onDone(done);
  }};
  m_imgBtn_Off->setEnabled(true);
  Sequence()
      .then(tween::scale(m_tfCntr, kWhole, 0.2f).ease(Ease::OutBack))
      .call({this, [this] { m_imgHand->setEnabled(true); }})
      .then(tween::move(hand, {hand.pos().x, 0, 0}, 0.5f))
      .then(tween::scale(hand, {0.9f, 0.9f, 1}, 0.2f))
      .call(release)
      .then(tween::scale(hand, kWhole, 0.2f))
      .ease(Ease::Linear)
      .id(kOffer);
}

void PX_U_ExtraBetPanelCtrl::letAnswer(bool may) { m_btnActive->interactable = m_btnX->interactable = may; }

void PX_U_ExtraBetPanelCtrl::Init() {
  m_imgBk->color.a = 0;
  m_imgBk->setEnabled(false);
  m_tfPanel->setScale(kNothing);
  letAnswer(false);
  m_cgExtraBetOnTip->alpha = 0;
  m_ClickActive->InitView();
}

void PX_U_ExtraBetPanelCtrl::SetExtraGameCB(Callback<void()> init, Callback<void(Callback<void()>)> active) {
  m_cbDoExtraGameInit = std::move(init);
  m_cbExtraGameActive = std::move(active);
}

void PX_U_ExtraBetPanelCtrl::ShowPanel() {
  tween::kill(kOffer);
  m_goCntr->setActive(true);
  m_ClickActive->InitView();
  if (m_cbDoExtraGameInit) m_cbDoExtraGameInit();
  for (Object* o : {&m_txtA->object(), &m_txtB->object(), &m_btnActive->object(), m_tfPanel.get()})
    o->setScale(kNothing);
  letAnswer(false);
  m_imgBk->setEnabled(true);
  tween::fade(m_imgBk, 0.5f, 0.5f).id(kOffer);
  const Callback<void()> goOn{this, &PX_U_ExtraBetPanelCtrl::showContent};
  const Callback<void()> handDone{this, [this, goOn] { m_cbExtraGameActive ? m_cbExtraGameActive(goOn) : goOn(); }};
  grow(m_tfPanel, kWhole, 0.5f).onDone({this, [this, handDone] { m_ClickActive->DoActive(handDone); }});
}

void PX_U_ExtraBetPanelCtrl::showContent() {
  if (m_imContent) of(m_imContent).setScale(kNothing);
  const std::pair<Ref<Image>, float> pictures[] = {
      {m_imContent, 0.f}, {m_imContent2, 0.3f}, {m_imContent3, 0.9f}, {m_imContent2_2, 1.2f}, {m_imContent3_2, 1.6f}};
  for (const auto& [picture, delay] : pictures)
    if (picture) grow(of(picture), kWhole, 0.2f, delay);
  const Callback<void()> last{
      this, [this] { grow(m_btnActive->object(), kWhole, 0.4f).onDone({this, [this] { letAnswer(true); }}); }};
  grow(m_txtA->object(), kWhole, 0.2f, 1.5f).onDone({this, [this, last] {
    grow(m_txtB->object(), kWhole, 0.4f).onDone(last);
  }});
}

void PX_U_ExtraBetPanelCtrl::SetExtraBetActive(bool isOn) {
  letAnswer(false);  // one answer is enough
  m_cbOnExtraBetBtn(isOn);
  tween::fade(m_imgBk, 0, 0.2f).id(kOffer).onDone({this, [this] { m_imgBk->setEnabled(false); }});
  tween::scale(m_tfPanel, kNothing, 0.3f).id(kOffer).onDone({this, [this] { m_goCntr->setActive(false); }});
}

void PX_U_ExtraBetPanelCtrl::ShowTurnOnTip() {
  HideTurnOnTip();
  Sequence()
      .wait(0.5f)
      .then(tween::fade(m_cgExtraBetOnTip, 1, 0.3f))
      .wait(2)
      .then(tween::fade(m_cgExtraBetOnTip, 0, 0.3f))
      .ease(Ease::Linear)
      .id(kTip);
  tween::scale(m_cgExtraBetOnTip->object(), {1.2f, 1.2f, 1}, 0.5f).delay(0.5f).loops(2, true).id(kTip);
}
void PX_U_ExtraBetPanelCtrl::HideTurnOnTip() {
  tween::kill(kTip);
  m_cgExtraBetOnTip->alpha = 0;
  m_cgExtraBetOnTip->object().setScale(kWhole);
}

void PX_U_ExtraBetPanelCtrl::put(const Ref<Image>& image, const Ref<Picture>& picture, Vec3 scale) {
  if (!image) return;
  image->picture = picture;
  image->nativeSize();
  of(image).setScale(scale);
}

REGISTER_COMPONENT(PX_U_ExtraBetBtnCtrl)
REGISTER_COMPONENT(PX_U_ExtraBetUIClick)
REGISTER_COMPONENT(PX_U_ExtraBetPanelCtrl)
