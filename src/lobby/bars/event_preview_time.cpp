#include "lobby/bars/event_preview_time.h"

#include "app/config/game_config.h"
#include "engine/service/http.h"

using Config = plexaslib::GameConfig_PX;

void EventTimes::onStart() {
  invoke({this, &EventTimes::CheckEventPreviewTime}, 0.01, 1800);
  setEnabled(false);
}

void EventTimes::CheckEventPreviewTime() { start(check()); }

Routine EventTimes::check() {
  while (!Config::GetConfigSettingReady()) co_await seconds(0.1);
  const std::string port = Config::GetTraceLogPort();
  const Http r = http::get(
      text::format("{0}://{1}:{2}/PlatformWeb/{3}.ashx?{4}",
                   {port == "443" ? "https" : "http", Config::GetTraceLogIP(), port, m_page.name, Clock::ticks()}));
  co_await r;
  if (r.status() == 200)
    read(r.body());
  else
    log::write(log::Warning, text::format("{0}\n{1} {2}", {m_page.failure, r.status(), r.error()}));
}

void EventTimes::read(const std::string& reply) {
  int32_t* const times[] = {&m_iPreviewWaitStartTime, &m_iEventWaitStartTime, &m_iEventWaitOverTime};
  const std::vector<std::string> fields = text::split(reply, m_page.mark);
  size_t field = m_page.firstField;
  for (int32_t* time : times) {
    int64_t value = 0;
    if (field >= fields.size() || !text::parse(fields[field++], value))
      throw Error("The activity's times are damaged: " + reply);
    *time = int32_t(value);
  }
  SetLobbyObj();
}

void EventTimes::SetLobbyObj() {
  setEnabled(m_iEventWaitOverTime >= 1);
  if (m_iEventWaitOverTime < 1)
    show(false);
  else if (m_iEventWaitStartTime == 0)
    show(true);
}

void EventTimes::show(bool isShown) {
  const Callback<void()>& change = isShown ? m_actShowEventObj : m_actHideEventObj;
  if (change) change();
  m_bShowEventObj = isShown;
}

void EventTimes::onUpdate() {
  m_fNowTime += Clock::realDt();
  if (m_fNowTime <= 1) return;
  m_fNowTime -= 1;
  EventTimeCD();
}

void EventTimes::EventTimeCD() {
  if (m_iPreviewWaitStartTime > 0) --m_iPreviewWaitStartTime;
  if (m_iEventWaitStartTime > 0 && --m_iEventWaitStartTime == 0) show(true);
  if (m_iEventWaitOverTime > 0) --m_iEventWaitOverTime;
  if (m_iEventWaitOverTime != 0) return;
  setEnabled(false);
  show(false);
}

void JpEventLobbyCtrl::onCreate() {
  const Ref<LobbyEventPreviewTimeGet> times = LobbyEventPreviewTimeGet::Instance();
  show(times && times->m_bShowEventObj);
  if (!times) return;
  times->m_actShowEventObj = {this, [this] { show(true); }};
  times->m_actHideEventObj = {this, [this] { show(false); }};
}

void JpEventLobbyCtrl::show(bool isEvent) {
  m_goJpNor->setActive(!isEvent);
  m_goJpEvent->setActive(isEvent);
  m_txtTopJp->font = isEvent ? m_fontTopJpEvent : m_fontTopJpNor;
}

REGISTER_COMPONENT(LobbyEventPreviewTimeGet)
REGISTER_COMPONENT(JpEventLobbyCtrl)
