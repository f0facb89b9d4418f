#pragma once

#include <deque>

#include "engine/sound/sound.h"
#include "lobby/lottery/records.h"
#include "lobby/pages/web.h"

class LotteryControl;

constexpr int32_t kLotteryOpened = 4001003;  // of the usage log
constexpr int kLotteryTries = 3;             // of a request, with a pause of so many seconds between them
constexpr double kLotteryPause = 2, kLotteryTimeout = 15;
constexpr Color kTakenColor{100 / 255.f, 100 / 255.f, 100 / 255.f, 1};
constexpr Vec3 kUnfolded{1, 1, 1}, kFoldedAway{0, 0, 1};

// A lottery panel's clips.
class LotteryAudioMgr : public Component {
 public:
  enum SoundIndex : uint8_t { openUI, change_panel, openrules, click_getprize, warning };
  void Play(SoundIndex);
  static void click();  // that of all the lobby's buttons

  std::vector<Ref<Sound>> m_vecSound;
  FIELDS(m_vecSound)
};

// What both lotteries' panels do alike: they take prizes one at a time, and wait behind a mask for what the service and
// the web API say. When nothing comes, the player is told and the mask goes.
class LotteryPanel : public Component {
 public:
  static constexpr float kRowHeight = 41.7f;

  Ref<Object> m_Mask, m_Loading;
  Ref<LotteryAudioMgr> AudioMgr;
  FIELDS(m_Mask, m_Loading, AudioMgr)

 protected:
  virtual void onPrize(const LotteryTicketId&, bool isPaid) = 0;
  virtual void onSilence() {}      // whether what was asked for has been done is unknown
  virtual void onLateDraws() = 0;  // they have come only at a further try
  void onCreate() override;
  virtual void CloseLotteryUI() = 0;

  void EnQueue(const LotteryTicketId& ticket) { GetPrize_queue.push_back(ticket); }
  void DeQueue(LotteryControl&);     // the next one, unless an answer is outstanding
  void fetchDraws(LotteryControl&);  // on opening
  void stopFetchingDraws() { m_fetchingDraws.stop(); }
  void setBusy(bool);
  void awaitAnswer();
  void answered() { m_patience.stop(); }
  void giveUp();

 private:
  void GetPrizeResultCb(int32_t iDrawNumber, int32_t iLotteryTicketNumber, int32_t iResult, int32_t iWinScore);
  Routine bePatient();
  Routine keepFetchingDraws(Ref<LotteryControl>);

  std::deque<LotteryTicketId> GetPrize_queue;
  bool m_bisGetPrize = false, m_isRefused = false;                       // m_isRefused: one of the queue's
  bool m_hasSettings = false, m_hasInfos = false, m_hasGivenUp = false;  // since it was opened
  Run m_patience, m_fetchingDraws;
};

// A call of the merchant's web API, tried a few times. `take` gets the reply, and throws if it makes no sense.
struct LotteryCall {
  std::string url;
  FormFields fields;
  std::string topic;  // for the log, which gets nothing of the reply
  Callback<void(const Json&)> take;
};
Routine askLotteryApi(LotteryCall, bool* succeeded);
std::string lotteryAccountId();

std::string countdownText(double secs, std::string_view separator);  // days, hours, minutes, seconds
// A service's time in a pattern: {0} is the year, {5} the second. "" for what is no time.
std::string serviceTimeText(const std::string& time, std::string_view pattern, int64_t movedBySecs = 0);
std::string drawText(int32_t drawNumber, std::string_view pattern);  // {0} is the year, {2} the day
std::string ticketTimeText(const std::string& time);                 // "2024-03-01 10:00"
