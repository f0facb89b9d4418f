#pragma once

#include "framework/game/ui/image_correct.h"

// One reel: five images that slide down a row at a time, taking over each other's symbol. ColumnWheelMgr drives it.
//
// Until it is told to stop it shows its strip. Then it takes in its stop symbols, of which the last three are the
// server's face, slides one row more and bounces.
class ColumnReel : public Component {
 public:
  enum Place : uint8_t { Above, Top, Middle, Bottom, Below, kPlaces };
  static constexpr int32_t kRows = 3, kFromStrip = -1;
  struct Strip {  // what it shows while it spins
    std::vector<int8_t> symbols;
    int32_t index = 0;  // of the next one

    int32_t due() const { return symbols.empty() ? kFromStrip : symbols[size_t(index)]; }
    void goTo(int32_t place) { index = symbols.empty() ? 0 : place % int32_t(symbols.size()); }
    int32_t anyPlace() const { return Random::global().range(0, int32_t(symbols.size())); }
    int32_t any() const { return symbols.at(size_t(anyPlace())); }
  };

  float m_fScrollY = 130;                                                   // the height of a row
  float m_fScrollDisNor = 52;                                               // slide per step
  float m_fScrollDisLis = 40;                                               // while it listens
  float m_fScrollDisLis_forceStop = 0;                                      // after a quick stop; 0: as before it
  float m_fScrollTime = 0.015f;                                             // seconds between two steps, at least
  float m_fShakeFirst = 14;                                                 // how far below its place the bounce begins
  std::vector<float> m_vecfShakeDis{10, 5, 1, -2, -4, -6, -7, -6, -4, -1};  // each step of the bounce, downwards
  std::vector<Ref<pX_UImageCorrect>> m_vecImgCorrect;                       // by Place

  Callback<Ref<Picture>(int32_t symbol)> pictureOf;
  Callback<void()> cbShake, cbBounce, cbStop;  // its last slide begins; its bounce does; it rests
  Strip m_main, m_free;
  bool m_bIsInFree = false;

  void StartSpin();
  virtual void setStopSymbols(int32_t top, int32_t middle, int32_t bottom);
  void StopSpin() { m_bRevStop = true; }
  void StopSpinNow();
  void fill();  // from its strip, unless it shows something
  void SetScrollDis(bool listens) { m_fScrollDis = listens ? m_fScrollDisLis : m_fScrollDisNor; }
  bool GetIsStop() const { return m_bIsStop; }

  void show(Place, int32_t symbol);
  int32_t symbolAt(Place place) const { return m_symbols[place]; }
  Image& imageAt(Place place) const { return m_vecImgCorrect[place]->image(); }
  static void show(pX_UImageCorrect& cell, const Ref<Picture>&);

  FIELDS(m_fScrollY, m_fScrollDisNor, m_fScrollDisLis, m_fScrollDisLis_forceStop, m_fScrollTime, m_fShakeFirst,
         m_vecfShakeDis, sized(m_vecImgCorrect, kPlaces))
  bool needsRect() const override { return true; }

 protected:
  void onCreate() override;
  void onStart() override { setEnabled(!m_bIsStop); }
  void onUpdate() override;

  Strip& strip() { return m_bIsInFree ? m_free : m_main; }
  virtual void feed();             // the place above, from the strip
  virtual void land() { feed(); }  // the same after the last slide
  bool isStopping() const { return m_bRevStop; }
  std::vector<int32_t> m_vecStopSymbol = std::vector<int32_t>(kRows);  // the face, then what comes before it

 private:
  void spin();
  void comeToRest();
  bool passesRow();
  void moveSymbolsDown();
  void blur(float);

  std::array<int32_t, kPlaces> m_symbols{kFromStrip, kFromStrip, kFromStrip, kFromStrip, kFromStrip};
  float m_fScrollDis = 0, m_fTime = 0;
  Vec3 m_v3PosOri;
  float m_fNowY = 0;             // of the column
  size_t m_iEndChangeTimes = 0;  // stop symbols that are still to come
  size_t m_iDisIndex = 0;
  bool m_bRevStop = false, m_bCanShake = false, m_bIsStop = true;
};
