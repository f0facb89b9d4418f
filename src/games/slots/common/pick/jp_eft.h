#pragma once

#include "framework/game/ui/tally.h"
#include "games/slots/common/pick/pick_server.h"

// One egg, or whatever is picked: closed, then open with its content. A subclass shows that.
class PickJpEgg : public Component {
 public:
  static constexpr int32_t kClosed = kEggContents;
  Ref<Button> m_btnEgg;  // goes away with the shell

  Callback<void()> EggOpenOkCB;  // a picked egg's content counts from now on

  void EggInit();
  virtual void Choose() {}  // the server is being asked
  void OpenEgg(int32_t content);
  void OpenRemainEgg(int32_t content);  // not picked
  int32_t GetChickenNum() const { return m_iNowEggChicken; }
  bool GetEggIsOpen() const { return m_bEggIsOpen; }
  bool wasPicked() const { return m_wasPicked; }

  FIELDS(m_btnEgg)

 protected:
  virtual void close() = 0;
  virtual Routine reveal() = 0;  // calls EggOpenOkCB on its way
  virtual Routine revealRemaining() = 0;

 private:
  Routine open(Routine show);
  int32_t m_iNowEggChicken = kClosed;
  bool m_bEggIsOpen = false, m_wasPicked = false;
};

// The field of eggs: the choice, and the counts of what came out. A subclass marks near wins and wins.
class PickJpEft : public Component {
 public:
  std::vector<Ref<PickJpEgg>> m_vecJpEgg;
  std::vector<Ref<Tally>> m_vecTally;  // by content, as many as the game shows

  virtual void InitEgg();  // all closed: a new game
  void beginChoice();
  void chooseAny();
  bool isChosen() const { return m_bEggClick; }
  int32_t chosen() const { return m_iNowEgg; }
  void SetEggBtnCanUse(bool bUse);
  void OpenEgg(int32_t content);  // the chosen one
  bool GetEggOpenOk() const;      // the chosen one
  void OpenRemainEgg(const std::array<int32_t, kEggContents>& left);
  bool GetEggAllOpen() const;  // but for those that the server has left no content for

  FIELDS(m_vecJpEgg, m_vecTally)

 protected:
  void onCreate() override;
  virtual void CheckBackLightParticleAndListen() = 0;  // after each picked egg
  int32_t pickedLike(const PickJpEgg&) const;          // eggs with its content; 0 for a closed one

 private:
  void EggClickMethod(int32_t egg);
  void showCounts();
  std::array<int32_t, kEggContents + 1> m_vecCount{};
  int32_t m_iNowEgg = 0;
  bool m_bEggClick = true;  // in this pick
};
