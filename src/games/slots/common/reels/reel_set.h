#pragma once

#include "games/slots/common/reels/slot_reel.h"
#include "games/slots/common/reels/sprite_storage.h"
#include "games/slots/common/rules/reel_records.h"

// The reels of a slot, run together: all start at once, and stop on a face one after the other or all at once. It knows
// symbols and pictures, but no game and no sound. What a game does while they stop (scatters, suspense, sounds) stands
// in a subclass's hooks, as in Slot_WheelCore, or listens to the events.
//
//   reels.Clear();  reels.Spin();  ...  reels.Stop(face);  co_await reels.atRest();
//   reels.spinReels({3, 4});  ...  reels.Stop(face);       again, while the others are held
class ReelSet : public Component {
 public:
  enum How : uint8_t { InTurn, AtOnce, Alone };  // by Stop, StopAllNow, StopSingle

  std::vector<Ref<SlotReel>> m_arrReelMgr;  // from the left
  Ref<Slot_SpriteStorage> SpriteStorage;
  float m_fFirstStopTime = 0, m_fReelStopTime = 0.29f;  // seconds before the first reel is stopped; between two
  std::vector<int32_t> m_vecStopOrder;  // none: from the left. What it leaves out spins on until StopSingle
  int32_t m_iStopTogether = 1;          // as many of that order stop at a time

  Callback<Ref<Picture>(uint8_t symbol)> pictureOf;  // none: the storage's
  // A place has got its picture: for what else a symbol carries. `entry` is the face's, or SlotReel::kOfStrip.
  Event<Slot_SymbolCtrl&, uint8_t /*symbol*/, int /*entry*/> dressed;
  Event<int> lands, rests;  // a reel's result is in the window; it is at rest

  void SetReelChain(const std::vector<Slot_ReelData>&);  // a strip for each reel, as far as there are any
  void SetEndFace(const slot::Face&);                    // at once; reels that spin stop on it
  bool Spin();                                           // false: some are not yet at rest
  bool spinReels(const std::vector<int32_t>&);           // the others are held: no stop changes them
  bool SpinSingle(int reel) { return spinReels({reel}); }
  void Stop(slot::Face);
  void StopAllNow(slot::Face);  // reels that are stopping already go on as they do
  void StopSingle(int reel, const std::vector<uint8_t>& fromTheTop);
  void Clear();
  void _UpdateShow();  // after the pictures have changed

  bool canStop() const;  // all reels spin, and none has been told to stop
  bool isSpinFinish() const;
  bool isSpinning(int reel) const { return m_motion.at(size_t(reel)) == Spinning; }  // and not told to stop
  Wait atRest() { return until({this, &ReelSet::isSpinFinish}); }

  int reels() const { return int(m_arrReelMgr.size()); }
  int rows() const { return m_arrReelMgr.at(0)->rows(); }
  SlotReel& reel(int index) const { return *m_arrReelMgr.at(size_t(index)); }
  Slot_SymbolCtrl& cell(int entry) const { return reel(entry / rows()).cell(entry % rows()); }
  Ref<Picture> picture(uint8_t symbol) const;
  const slot::Face& face() const { return m_face; }  // that they show, or stop on
  int count(uint8_t symbol) const;                   // in that face
  int count(uint8_t symbol, int reel) const;

  void SetSymbolVisible(int entry, bool bShow);
  void _SymbolSetDark(int entry, bool bisDark);
  void _SymbolAllSetDark(bool bisDark);

  FIELDS(m_arrReelMgr, SpriteStorage, m_fFirstStopTime, m_fReelStopTime, m_vecStopOrder, m_iStopTogether)

 protected:
  void onCreate() override;

  virtual void onSpin() {}
  virtual void onStop(How) {}  // face() is known, and no reel has been told yet
  // Of Stop: this reel is told now. It gives the wait for the next; of those that stop together, the longest holds.
  virtual float onTurn(int /*reel*/) { return m_fReelStopTime; }
  virtual void onLand(int /*reel*/, How) {}
  virtual void onRest(int /*reel*/, How) {}
  virtual void onClear() {}

  void stopReel(int index, How);  // on its part of face(): for stops of a subclass's own

 private:
  enum Motion : uint8_t { Resting, Spinning, Stopping };
  Routine _DelayToStop();
  std::vector<int32_t> all() const;
  SlotReel::Column columnOf(int reel) const;
  void take(slot::Face);

  slot::Face m_face;
  std::vector<Motion> m_motion;  // by reel
  Run m_Routine;
};
