/*
 * Slides a message frame in and out and fills in its words. m_bNowMsgUp says whether the frame is
 * up or on its way there, so a message that follows another changes the words without a new slide.
 * The texts are looked up by message number, so their order must match MsgNum.
 */
#include "games/slots/common/column/msg_mgr.h"

#include "app/config/common_string_table.h"
#include "app/text/localization_system.h"
#include "framework/game/core/cmd_sender.h"
#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(SlidingMsgMgr)

namespace {

std::string with(std::string pattern, std::string_view place, int32_t number) {
  const std::string digits = text::number(number);
  // The search goes on behind the digits put in, so each place is filled once, however often it
  // occurs.
  for (size_t at = 0; (at = pattern.find(place, at)) != pattern.npos; at += digits.size())
    pattern.replace(at, place.size(), digits);
  return pattern;
}

}  // namespace

void SlidingMsgMgr::onStart() {
  using Texts = plexaslib::CommonStringTable;
  m_imgMsgFrame->object().setPos(m_v3FrameHidePos);
  if (!pX_cmdSender::Instance().isLocalMode())
    m_texts = {Texts::GetMsg(Texts::FRW_CLICK_TO_START),   Texts::GetMsg(Texts::FRW_GOOD_LUCK),
               Texts::GetMsg(Texts::FRW_YOU_WIN),          Texts::GetMsg(Texts::FRW_BIG_WIN),
               Texts::GetMsg(Texts::YRNK_CLICK_START_BTN), Texts::GetMsg(Texts::FRW_LINE_WIN)};
  // A key from m_vecText wins over the text set so far; an empty one leaves that text alone.
  for (size_t i = 0; i < m_vecText.size() && i < m_texts.size(); ++i)
    if (!m_vecText[i].empty()) m_texts[i] = LocalizationSystem::GetLocalizedValue(m_vecText[i]);
}

void SlidingMsgMgr::ShowMsg(MsgNum msg, int32_t win, int32_t line) {
  cancelInvoke({this, &SlidingMsgMgr::HideMsg});  // that was for the text before this one
  if (!std::exchange(m_bNowMsgUp, true)) slideTo(m_v3FrameShowPos, m_fShowMsgTime);
  const std::string& words = m_texts.at(size_t(msg));
  // A YOU_WIN text without %Num gets the win at its end; in other texts only the places are
  // filled.
  const bool endsWithWin = msg == YOU_WIN && words.find("%Num") == words.npos;
  m_textMsgLabel->text =
      endsWithWin ? words + text::number(inCents(win)) : with(with(words, "%Num", inCents(win)), "%Line", line);
  eNowMsg = msg;
}

void SlidingMsgMgr::HideMsg() {
  if (std::exchange(m_bNowMsgUp, false)) slideTo(m_v3FrameHidePos, m_fHideMsgTime);
}

void SlidingMsgMgr::slideTo(Vec3 place, float secs) {
  Object& frame = m_imgMsgFrame->object();
  // A slide under way is dropped and the new one sets out from where the frame is, still taking
  // its full time.
  tween::killOn(frame);
  tween::move(frame, place, secs).ease(Ease::Linear).onUpdate({this, [this, &frame] {
    if (m_cbOnMsgMov) m_cbOnMsgMov(frame.pos().y);
  }});
}

void SlidingMsgMgr::askForSpinIn(float secs) {
  invoke({this, &SlidingMsgMgr::WaitShowClickMsg}, secs);
  // Set at once, though the call itself comes only after secs.
  eNowMsg = CLICK_SPIN;
}

void SlidingMsgMgr::SetFrameColor(bool bIsFree, bool bNow) {
  const Color color = bIsFree ? Color{216 / 255.f, 0, 0, 1} : Color{};
  // An older fade would otherwise go on and paint over a colour that is set at once.
  tween::killOn(m_imgMsgFrame);
  if (bNow)
    m_imgMsgFrame->color = color;
  else
    tween::color(m_imgMsgFrame, color, 0.3f).ease(Ease::Linear);
}
