#pragma once

#include <array>

#include "games/slots/common/reels/listening_reels.h"
#include "games/slots/common/rules/face.h"

// Reels whose bonus symbols are heard when they land, as long as enough can still come. From the second symbol on each
// further reel keeps the player waiting.
class CallingReels : public ListeningReels {
 public:
  using Calls = std::array<bool, slot::kReels>;
  float m_fWaitTime = 0;     // from one reel's stop to the next, while they do
  bool callsAtOnce = false;  // heard as one, when all are stopped at once; else only those that stop in turn

  void expect(int waitsFrom, const Calls&);  // of slot::waitsFrom; by reel
  bool isWaiting() const { return m_isWaiting; }

  Event<int> calls;  // this reel does

  FIELDS_ON(ListeningReels, m_fWaitTime)

 protected:
  void onSpin() override;
  float onTurn(int reel) override;
  void onRest(int reel, How) override;
  void playLanding(int reel, How) override;

 private:
  bool m_isWaiting = false;
  int m_iWaitsFrom = slot::kReels;
  Calls m_calls{};
  int m_iCalls = 0;  // heard in this spin
};
