#pragma once

#include "backend/round/round_host.h"
#include "games/slots/common/splash/rules/records.h"

namespace backend {

// The host of the client's SplashRound. A game gives play(), the join, and what its answers carry.
class SplashHost : public RoundHost {
 public:
  void command(Message&) override;
  std::optional<Frame> nextRequest() override;

 protected:
  SplashHost(Seat&, std::vector<std::string> keys, splash::Commands, int32_t lines);

  virtual void answerSpin() = 0;  // by answer(), from round()
  virtual void answerFreeSpin() = 0;

  template <class... A>
  void answer(uint8_t type, const A&... fields) {
    m_seat.answer(type, int32_t(splash::ERR_NUM_NULL), m_counter, fields...);
  }
  template <class... A>  // of the join, behind the result: both counts and the theme, and what follows
  void join(const A&... fields) {
    m_seat.reply(m_commands.join, int32_t(splash::ERR_NUM_NULL), firstCount, counterPeriod, theme(), fields...);
  }
  splash::JPSetting jackpot() const { return {m_jackpot->mode(), m_jackpot->levels(), m_jackpot->values()}; }
  int32_t state() const;                                                           // what comes next
  static std::vector<splash::MainSymbolOdds> oddsOf(const Machine&, int symbols);  // the longest run first

 private:
  splash::ThemeSetting theme() const;
  int32_t carryOut(Message&);

  const splash::Commands m_commands;
  const int32_t m_lines;
};

}  // namespace backend
