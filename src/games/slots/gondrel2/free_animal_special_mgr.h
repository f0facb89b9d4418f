#pragma once

#include "engine/motion/players.h"
#include "games/slots/gondrel2/big_wild_reel.h"
#include "games/slots/gondrel2/game_data.h"

// What each animal does to its free spin. The lion fills the first reel and puts all others to flight, the elephant
// drops a tall wild, rhinos and buffaloes leave wilds where they run, and the crane only spins again. The server has
// decided all of it. Lists by cell are in the order of a face.
class Gondrel2_FreeAnimalSpecialMgr : public Component {
 public:
  Ref<Gondrel2_GameData> GameData;
  Ref<Object> m_goKeepReel;                  // all that follows by cell
  std::vector<Ref<Object>> m_arrKeepReel;    // lions and wilds that stand while the reels run; each with "Symbol"
  std::vector<Ref<Object>> m_arrFeatureRun;  // an animal that flees; the same
  std::vector<Ref<Particles>> m_arrBuffaloAsh;
  std::vector<Ref<Animator>> m_arrRhinoAntr, m_arrBuffaloAntr;  // by reel; by row
  Ref<Gondrel2_BigWildReel> BigWildReel;
  Ref<Particles> m_goBigWildSmoke;
  std::vector<float> m_arrSmokePos;  // the foot of each row

  // `animal` leads the spin: for a respin it is the one of the spin before.
  void onSpin(gondrel2::AnimalID animal);
  Routine beforeStop(gondrel2::AnimalID animal);
  Routine afterStop(gondrel2::AnimalID animal);
  void SetRecoverAnimal(gondrel2::AnimalID last);
  void SetKeep(bool bisOpen) { m_goKeepReel->setActive(bisOpen); }
  void Clear(bool isAnimalEnd);  // a big wild that stands stays until the reels run again
  void reset();

  FIELDS(GameData, m_goKeepReel, m_arrKeepReel, m_arrFeatureRun, m_arrBuffaloAsh, m_arrRhinoAntr, m_arrBuffaloAntr,
         BigWildReel, m_goBigWildSmoke, m_arrSmokePos)

 protected:
  void onCreate() override;
  void onFixed() override;

 private:
  enum ElephantState : uint8_t { NoBigWild, Standing, Leaving };
  Routine lionsComeIn();
  Routine lionsHunt();
  Routine elephantLands();
  Routine herdRuns(gondrel2::AnimalID);
  Routine rhinoRun(int reel);
  Routine buffaloRun(int row);
  bool keep(int entry, uint8_t symbol);  // false: one stands there already
  void dropLions(const std::vector<int>& entries);
  std::vector<int> entriesOf(bool (*isWanted)(int symbol)) const;
  void turnIntoLions(const std::vector<int>& entries);
  void _SetBigWildInit();
  ReelSet& reels() const { return *GameData->Round->WheelMgr; }
  slot::Face& face() const { return GameData->Round->play.m_vecReelMatrix; }

  ElephantState m_iElephantState = NoBigWild;
};
