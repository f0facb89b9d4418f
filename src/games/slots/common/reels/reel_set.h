#pragma once

#include "games/slots/common/reels/slot_reel.h"
#include "games/slots/common/reels/sprite_storage.h"
#include "games/slots/common/rules/reel_records.h"

// The reels of a slot, run together: all start at once, and stop on a face one after the other or all at once. It knows
// symbols and pictures, but no game and no sound. What a game does while they stop (scatters, suspense, sounds) stands
// in a subclass's hooks, as in Slot_WheelCore, or listens to the events.
//
//   reels.Clear();  reels.Spin();  ...  reels.Stop(face);  co_await reels.atRest();
class ReelSet : public Component {
 public:
  enum How : uint8_t { InTurn, AtOnce, Alone };  // by Stop, StopAllNow, StopSingle

  std::vector<Ref<SlotReel>> m_arrReelMgr;  // from the left
  Ref<Slot_SpriteStorage> SpriteStorage;
  float m_fFirstStopTime = 0, m_fReelStopTime = 0.29f;  // seconds before the first reel is stopped; between two

  Callback<Ref<Picture>(uint8_t symbol)> pictureOf;  // none: the storage's
  // A place has got its picture: for what else a symbol carries. `entry` is the face's, or SlotReel::kOfStrip.
  Event<Slot_SymbolCtrl&, uint8_t /*symbol*/, int /*entry*/> dressed;
  Event<int> lands, rests;  // a reel's result is in the window; it is at rest

  void SetReelChain(const std::vector<Slot_ReelData>&);  // a strip for each reel, as far as there are any
  void SetEndFace(const slot::Face&);                    // at once; reels that spin stop on it
  bool Spin();                                           // false: some are not yet at rest
  bool SpinSingle(int reel);
  void Stop(slot::Face);
  void StopAllNow(slot::Face);  // reels that are stopping already go on as they do
  void StopSingle(int reel, const std::vector<uint8_t>& fromTheTop);
  void Clear();
  void _UpdateShow();  // after the pictures have changed

  bool canStop() const { return m_iSpinningReel == reels(); }
  bool isSpinFinish() const { return m_iSpinningReel == 0; }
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

  FIELDS(m_arrReelMgr, SpriteStorage, m_fFirstStopTime, m_fReelStopTime)

 protected:
  void onCreate() override;

  virtual void onSpin() {}
  virtual void onStop(How) {}                                     // face() is known, and no reel has been told yet
  virtual float onTurn(int /*reel*/) { return m_fReelStopTime; }  // of Stop: it is told now; the wait for the next
  virtual void onLand(int /*reel*/, How) {}
  virtual void onRest(int /*reel*/, How) {}
  virtual void onClear() {}

  // For respins of some reels, in an order of the subclass's own.
  bool spinReels(int first, int count);  // false: some are not yet at rest
  void stopReel(int index, How);         // on its part of face()

 private:
  Routine _DelayToStop();
  SlotReel::Column columnOf(int reel) const;
  void take(slot::Face);

  slot::Face m_face;
  int m_iSpinningReel = 0;
  Run m_Routine;
};
