#include "lobby/bars/event_preview_time.h"

#include "app/config/game_config.h"
#include "engine/service/http.h"

using Config = plexaslib::GameConfig_PX;

void LobbyEventPreviewTimeGet::onStart() {
  invoke({this, &LobbyEventPreviewTimeGet::CheckEventPreviewTime}, 0.01, 1800);
  setEnabled(false);
}

void LobbyEventPreviewTimeGet::CheckEventPreviewTime() { start(check()); }

Routine LobbyEventPreviewTimeGet::check() {
  while (!Config::GetConfigSettingReady()) co_await seconds(0.1);
  const std::string port = Config::GetTraceLogPort();
  const Http r =
      http::get(text::format("{0}://{1}:{2}/PlatformWeb/SpecialActivityEvents.ashx?{3}",
                             {port == "443" ? "https" : "http", Config::GetTraceLogIP(), port, Clock::ticks()}));
  co_await r;
  if (r.status() == 200)
    read(r.body());
  else
    log::write(log::Warning, text::format("Can't get EventTime\n{0} {1}", {r.status(), r.error()}));
}

void LobbyEventPreviewTimeGet::read(const std::string& reply) {
  int32_t* const times[] = {&m_iPreviewWaitStartTime, &m_iEventWaitStartTime, &m_iEventWaitOverTime};
  size_t from = 0;
  for (int32_t* time : times) {
    from = reply.find(',', from);
    const size_t end = from == reply.npos ? from : reply.find(',', ++from);
    int64_t value = 0;
    if (from == reply.npos || !text::parse(reply.substr(from, end - from), value))
      throw Error("The activity's times are damaged: " + reply);
    *time = int32_t(value);
  }
  SetLobbyObj();
}

void LobbyEventPreviewTimeGet::SetLobbyObj() {
  setEnabled(m_iEventWaitOverTime >= 1);
  if (m_iEventWaitOverTime < 1)
    show(false);
  else if (m_iEventWaitStartTime == 0)
    show(true);
}

void LobbyEventPreviewTimeGet::show(bool isShown) {
  const Callback<void()>& change = isShown ? m_actShowEventObj : m_actHideEventObj;
  if (change) change();
  m_bShowEventObj = isShown;
}

void LobbyEventPreviewTimeGet::onUpdate() {
  m_fNowTime += Clock::realDt();
  if (m_fNowTime <= 1) return;
  m_fNowTime -= 1;
  EventTimeCD();
}

void LobbyEventPreviewTimeGet::EventTimeCD() {
  if (m_iPreviewWaitStartTime > 0) --m_iPreviewWaitStartTime;
  if (m_iEventWaitStartTime > 0 && --m_iEventWaitStartTime == 0) show(true);
  if (m_iEventWaitOverTime > 0) --m_iEventWaitOverTime;
  if (m_iEventWaitOverTime != 0) return;
  setEnabled(false);
  show(false);
}

REGISTER_COMPONENT(LobbyEventPreviewTimeGet)
