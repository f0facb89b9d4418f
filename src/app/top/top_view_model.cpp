#include "app/top/top_view_model.h"

#include <cmath>

#include "app/config/game_setting.h"
#include "engine/draw/camera.h"
#include "engine/scene/scene.h"

REGISTER_COMPONENT(TopViewModel)

using plexaslib::GameSetting;

TopViewModel& TopViewModel::Instance() {
  if (!m_Instance) scene::use("app/top_frame");
  return *m_Instance;
}

void TopViewModel::onCreate() {
  m_Instance = *this;
  scene::keep(object());
  MessageUIPanel->setActive(false);
  m_rtTip->setActive(false);
  scene::changed.add({this, &TopViewModel::onScene});
}

void TopViewModel::onStart() {
  m_bCanChangeMoney = false;
  m_ChangeRate = 100;
}

void TopViewModel::onUpdate() {
  countDown();
  swallowKeys();
  if (!IsShowMessageUI() && !m_waiting.empty()) {
    const Box next = m_waiting.back();
    m_waiting.pop_back();
    open(next);
  }
}

// Wherever the scene's camera is, the frame fills its view.
void TopViewModel::onLate() {
  m_rtTip->setActive(!m_sCurrentTipText.empty());
  const bool tip = m_rtTip->active();
  if (!tip && !MessageUIPanel->active()) return;
  const Ref<Camera> camera = Camera::main();
  object().setWorldPos(camera->object().worldPos());
  object().setWorldTurn(camera->object().worldTurn());
  if (!tip) return;
  m_textTip->text = m_sCurrentTipText;
  const Vec2 size = object().size(), finger = vec2(object().toLocal(camera->toWorld(input::pointer().pos)));
  const float left = std::max(finger.x - 80, -size.x / 2);
  m_rtTip->setPos({left + 80, std::min(finger.y + 60, size.y / 2 - 40)});
}

// --- the message box

void TopViewModel::ShowMessageUI(MessageUI_Priority priority, MessageUI_BtnType buttons, std::string_view text,
                                 delegateDef ok, delegateDef cancel, int countDownSecond, delegateDef timeOut) {
  show({priority, buttons, std::string(text), std::move(ok), std::move(cancel), std::move(timeOut),
        std::max(countDownSecond, 0)});
}

void TopViewModel::showLeavingMessageUI(MessageUI_BtnType buttons, std::string_view text, delegateDef ok,
                                        delegateDef cancel) {
  show({MessageUI_Priority::Critical, buttons, std::string(text), std::move(ok), std::move(cancel), {}, 0, true});
}

void TopViewModel::Tell(std::string_view text, delegateDef ok) {
  Instance().ShowMessageUI(MessageUI_Priority::Critical, MessageUI_BtnType::OnlyConfirm, text, std::move(ok));
}

void TopViewModel::warn(std::string_view text, delegateDef ok) {
  Instance().ShowMessageUI(MessageUI_Priority::Warning, MessageUI_BtnType::OnlyConfirm, text, std::move(ok));
}

void TopViewModel::mention(std::string_view text, delegateDef ok) {
  Instance().ShowMessageUI(MessageUI_Priority::Common, MessageUI_BtnType::OnlyConfirm, text, std::move(ok));
}

void TopViewModel::tellLeaving(std::string_view text, delegateDef ok) {
  Instance().showLeavingMessageUI(MessageUI_BtnType::OnlyConfirm, text, std::move(ok));
}

void TopViewModel::show(Box box) {
  if (IsShowMessageUI() && m_box.priority < box.priority) return;
  log::write(log::Debug, "ShowMessageUI: " + box.text);
  replaceOpenBox();
  open(std::move(box));
}

void TopViewModel::replaceOpenBox() {
  if (!IsShowMessageUI() || m_box.buttons == MessageUI_BtnType::None) return;
  if (m_box.leaves) return m_waiting.push_back(m_box);
  try {
    ExecuteDefaultCB();
  } catch (...) {  // the new box is what counts
  }
}

void TopViewModel::open(Box box) {
  // The same news once more needs no second answer.
  std::erase_if(m_waiting, [&](const Box& w) { return box.leaves && w.text == box.text; });
  m_box = std::move(box);
  m_secondsLeft = float(m_box.seconds);
  MessageUIPanel->setActive(true);
  const bool question = m_box.buttons == MessageUI_BtnType::YesNo;
  MessageUIConfirmButton->setActive(m_box.buttons == MessageUI_BtnType::OnlyConfirm);
  MessageUIOKButton->setActive(question);
  MessageUINOButton->setActive(question);
  const std::string text = textNow();
  fitWindow(text);
  SetMessageUILabelText(text);
  m_bStopGetKey = true;
  m_rtWindow->setScale({0.8f, 0.8f, 1});
  tween::killOn(m_rtWindow);
  tween::scale(m_rtWindow, {1, 1, 1}, 0.18f).ease(Ease::OutBack).clock(By::Real);
  if (dgOnTopModelView) dgOnTopModelView();
}

// As high as the text needs; what is longer than the screen gets smaller letters.
void TopViewModel::fitWindow(const std::string& text) {
  constexpr float kWidth = 510, kLine = 1.36f, kLetters = 28, kMost = 380;
  Object& label = MessageUILabel->object();
  int lines = 0;
  MessageUILabel->fontSize = kLetters;
  for (size_t from = 0; from <= text.size();) {
    const size_t end = std::min(text.find('\n', from), text.size());
    MessageUILabel->text = text.substr(from, end - from);
    lines += std::max(1, int(std::ceil(MessageUILabel->preferred().x * 1.08f / kWidth)));
    from = end + 1;
  }
  const float high = float(lines) * kLetters * kLine;
  if (high > kMost) MessageUILabel->fontSize = kLetters * std::sqrt(kMost / high);
  const float below = m_box.buttons == MessageUI_BtnType::None ? 45 : 130;  // the buttons, if any
  m_rtWindow->setSize({600, std::max(190.f, std::min(high, kMost)) + 45 + below});
  label.setGrow({kWidth - 600, -45 - below});
  label.setAnchored({0, (below - 45) / 2});
}

void TopViewModel::DefaultBtn_CloseWindow() { MessageUIPanel->setActive(false); }

void TopViewModel::dropAnswers() {
  m_waiting.clear();
  if (m_box.ok || m_box.cancel) DefaultBtn_CloseWindow();
}

void TopViewModel::answer(const delegateDef& how) {
  DefaultBtn_CloseWindow();
  if (how) how();
}

void TopViewModel::ButtonClickMessageUI(const std::string& button) {
  const auto has = [&](const char* part) { return button.find(part) != button.npos; };
  if (has("_NO"))
    answer(m_box.cancel);
  else if (has("_OK") || has("_Confirm"))
    answer(m_box.ok);
}

void TopViewModel::ExecuteDefaultCB() {
  if (IsShowMessageUI()) answer(m_box.buttons == MessageUI_BtnType::YesNo ? m_box.cancel : m_box.ok);
}

bool TopViewModel::IsShowMessageUI() const { return MessageUIPanel->active(); }
void TopViewModel::close(std::string_view text) {
  if (IsShowMessageUI(text)) DefaultBtn_CloseWindow();
}
void TopViewModel::SetMessageUILabelText(std::string_view text) {
  MessageUILabel->color = {};
  MessageUILabel->text = text;
}

std::string TopViewModel::textNow() const {
  return m_box.seconds ? text::replaced(m_box.text, "%s", text::number(int(m_secondsLeft))) : m_box.text;
}

void TopViewModel::countDown() {
  if (!IsShowMessageUI() || !m_box.seconds) return;
  m_secondsLeft -= Clock::dt();
  if (m_secondsLeft > 0)
    MessageUILabel->text = textNow();
  else
    answer(m_box.timeOut);
}

void TopViewModel::swallowKeys() {
  const bool keyDown = input::anyKey(), down = keyDown || input::pointer().down;
  if (down && m_bStopGetKey) return;
  if (!down) m_bStopGetKey = false;
  if (keyDown && IsShowMessageUI() && MessageUIConfirmButton->active()) m_bStopGetKey = true;
}

// Where the answers of the waiting boxes lead, the player has arrived.
void TopViewModel::onScene(const std::string& name) {
  if (name == "Login3" || name == "LobbyExit") m_waiting.clear();
}

// --- the top frame

void TopViewModel::ShowHideTopFrame(bool shown) {
  SetMoneyMode(GameSetting::GetDefaultMoneyMode());
  View->setActive(shown);
}

std::string TopViewModel::GetMoneyText() const {
  return "1 = " + GameSetting::GetCurrentSymbol() + text::number(m_ChangeRate / 100);
}

uint32_t TopViewModel::GetCredit() const {
  const auto rate = uint32_t(m_ChangeRate);
  return rate ? m_nowMoney / rate : 0;
}

void TopViewModel::AddBroadcastMessage(std::string_view msg, int gameID, bool bPromotion) {
  std::string text(msg);
  for (const auto& [what, by] :
       {std::pair{"<font color='#", "["}, {"'>", "]"}, {"<b>", ""}, {"</b>", ""}, {"</font>", "[-]"}})
    text = text::replaced(std::move(text), what, by);
  broadcasts(text, gameID, bPromotion);
}
