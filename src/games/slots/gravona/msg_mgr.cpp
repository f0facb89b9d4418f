/*
 * Drives the message bar: it picks one of five texts, puts the win into it where needed, and
 * slides or recolours the frame. The slide starts before the text is set, and a flag that flips as
 * a slide begins keeps repeated calls from restarting it. Win amounts are read from the shared
 * game data at the moment a text is set, so that data must be up to date first.
 */
#include "games/slots/gravona/msg_mgr.h"

#include "app/config/common_string_table.h"
#include "framework/game/core/cmd_sender.h"
#include "games/slots/gravona/rules/game_data.h"

REGISTER_COMPONENT(GV_MsgMgr)

namespace {

constexpr Vec3 kMessageUp{0, 0, 0}, kMessageDown{0, -45, 0};
constexpr float kMessageSlide = 0.5f;

std::string withWin(std::string pattern, int32_t win) {
  constexpr std::string_view place = "%Num";
  const std::string digits = text::number(win);
  // The search goes on behind the inserted digits, so they are not scanned again. A pattern
  // without the mark comes back unchanged.
  for (size_t at = 0; (at = pattern.find(place, at)) != pattern.npos; at += digits.size())
    pattern.replace(at, place.size(), digits);
  return pattern;
}

}  // namespace

void GV_MsgMgr::onStart() {
  using Texts = plexaslib::CommonStringTable;
  // Local mode keeps the built-in texts. The order below must follow MsgNum, whose values index
  // the array.
  if (pX_cmdSender::Instance().isLocalMode()) return;
  m_texts = {Texts::GetMsg(Texts::FRW_CLICK_TO_START), Texts::GetMsg(Texts::FRW_GOOD_LUCK),
             Texts::GetMsg(Texts::FRW_YOU_WIN), Texts::GetMsg(Texts::FRW_BIG_WIN),
             Texts::GetMsg(Texts::YRNK_CLICK_START_BTN)};
}

void GV_MsgMgr::ShowMsg(int32_t iMsgNum) {
  UpMsg();
  SetMsg(iMsgNum);
}

void GV_MsgMgr::SetMsg(int32_t iMsgNum) {
  // An unknown number leaves the label and eNowMsg as they were, though ShowMsg has by then sent
  // the bar up.
  if (iMsgNum < 0 || iMsgNum >= int32_t(m_texts.size())) return;
  const GV_GameData& d = gravona::data();
  std::string words = m_texts[size_t(iMsgNum)];
  if (iMsgNum == YOU_WIN) words += text::number(d.m_iTotalWin);
  if (iMsgNum == BIG_WIN) words = withWin(words, d.m_bIsInFree ? d.m_iFreeAddMainWin : d.m_iTotalWin);
  m_textMsgLabel->text = words;
  eNowMsg = MsgNum(iMsgNum);
}

void GV_MsgMgr::UpMsg() {
  if (std::exchange(m_bNowMsgUp, true)) return;
  // Ends a downward slide still running, which would pull the frame the other way.
  tween::killOn(m_rtMsgFrame);
  tween::move(m_rtMsgFrame, kMessageUp, kMessageSlide).ease(Ease::Linear);
}

void GV_MsgMgr::HideMsg() {
  if (!std::exchange(m_bNowMsgUp, false)) return;
  tween::killOn(m_rtMsgFrame);
  tween::move(m_rtMsgFrame, kMessageDown, kMessageSlide).ease(Ease::Linear);
}

void GV_MsgMgr::AutoHideMsg(float fShowTime) { start(_waitHideMsg(fShowTime)); }

Routine GV_MsgMgr::_waitHideMsg(float fShowTime) {
  co_await seconds(fShowTime);
  HideMsg();
}

void GV_MsgMgr::SetFrameColor(bool bIsFree, bool bNow) {
  const Color color = bIsFree ? Color{216 / 255.f, 0, 0, 1} : Color{};
  // A fade still running would overwrite a colour that is set at once.
  tween::killOn(m_imgMsgFrame);
  if (bNow)
    m_imgMsgFrame->color = color;
  else
    tween::color(m_imgMsgFrame, color, 0.3f).ease(Ease::Linear);
}
