/*
 * Moves a bar's fill, the mark at its head and an energy strip, at once or by tweens. The target
 * is m_buffer plus the tickets earned: below 1 the bar runs straight there, otherwise it first
 * runs full, announces the tickets and starts again from zero.
 */
#include "lobby/lottery/ticket_bar.h"

#include <cmath>

void LotteryTicketBar::place(Object& mark, float fill) {
  mark.setPos({fill * m_TotalBufferImage->object().size().x, mark.pos().y});
}

void LotteryTicketBar::stopRunning() {
  tween::killOn(this);
  tween::killOn(m_EnergyBufferImage);
  m_Partical->setActive(false);
}

void LotteryTicketBar::SetBuffer(float energy, float energyStart) {
  m_HasInit = true;
  // A full run left going would later empty the bar and overwrite the values set here.
  m_fullRun.stop();
  stopRunning();
  m_TotalBufferImage->fill = m_buffer;
  place(*m_Partical, m_buffer);
  m_EnergyBufferImage->fill = energy;
  place(m_EnergyBufferImage->object(), energyStart);
}

void LotteryTicketBar::AddBuffer(bool isEnergy) {
  const float target = float(m_AddTicketCount) + m_buffer;
  if (m_fullRun.running() || target <= m_TotalBufferImage->fill) return;  // a full run ends at the newest value
  if (target >= 1)
    m_fullRun = start(AddToFull(isEnergy, int32_t(target)));
  else
    runTo(target, 1, isEnergy);
}

Routine LotteryTicketBar::AddToFull(bool isEnergy, int32_t tickets) {
  m_AddTicketCount = 0;
  co_await runTo(fullRun().end, fullRun().secs, isEnergy);
  onTicket();
  // With 2 tickets and a buffer of 0.3 the target is 2.3, so the text is *2; one more ticket
  // reported during the run makes it *3.
  m_GetTicketNumText->text = text::format("*{0}", {tickets + std::exchange(m_AddTicketCount, 0)});
  tween::killOn(m_GetTicketNumText);
  Sequence().then(tween::fade(m_GetTicketNumText, 1, 1)).then(tween::fade(m_GetTicketNumText, 0, 1));
  m_TotalBufferImage->fill = m_EnergyBufferImage->fill = 0;
  place(*m_Partical, 0);
  if (const float rest = std::fmod(m_buffer, 1.f); rest > 0) runTo(rest, 1, isEnergy);
}

Tween LotteryTicketBar::runTo(float fill, float secs, bool isEnergy) {
  const float from = m_TotalBufferImage->fill;
  tween::killOn(this);
  if (isEnergy) {
    tween::killOn(m_EnergyBufferImage);
    m_EnergyBufferImage->fill = 0;
    place(m_EnergyBufferImage->object(), from);
    // The strip covers just the gain: from 0.2 to 0.5 it starts at 0.2 and grows to 0.3.
    tween::fill(m_EnergyBufferImage, fill - from, secs);
  }
  m_Partical->setActive(true);
  const auto show = [this](float now) {
    m_TotalBufferImage->fill = now;
    place(*m_Partical, now);
  };
  return tween::value(this, from, fill, secs, show).onDone({this, [this] { m_Partical->setActive(false); }});
}
