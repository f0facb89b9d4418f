#pragma once

#include "engine/engine.h"

class ParticleAnimationEffect;
class pX_UISpriteAnimation;

// The drawn pay lines of a slot.
class pX_ShowLineHnd : public Component {
 public:
  std::vector<Ref<Object>> m_vecGoLine;  // the first is line 1

  void ShowLine(int32_t index, bool bShow = true);  // counted from 0; one that there is not does nothing
  void clear();
  FIELDS(m_vecGoLine)

 protected:
  void onCreate() override;
  void onStart() override { setEnabled(false); }
};

// A symbol in its winning form over its cell: a still picture of its image's atlas, or an animation that ends on it.
class pX_UIResultSymbolHnd : public Component {
 public:
  using cbFunc = Callback<void()>;
  struct resultSymbolInfo {
    int32_t ID = 0;
    std::string SpriteName;      // the still picture
    bool isAnimation = false;    // it has a winning animation,
    std::string AnimNamePreFix;  // of the pictures whose names begin with this
    FIELDS(ID, SpriteName, isAnimation, AnimNamePreFix)
  };
  std::vector<resultSymbolInfo> m_vecResSymbolInfo;

  void show(int32_t symbolID, bool playAnim = false, bool bLoop = false, cbFunc callback = {});  // at its end
  void unShow();
  FIELDS(m_vecResSymbolInfo)

 protected:
  void onCreate() override;
  void onStart() override { setEnabled(false); }

 private:
  const resultSymbolInfo* find(int32_t symbolID) const;
  pX_UISpriteAnimation& animation();
  Ref<pX_UISpriteAnimation> m_ani;
  std::string m_szNowName;
  cbFunc m_callback;
};

// The winning cells of a pay line: a frame on each, and its symbol in its winning form. The game derives from it and
// fills m_vecLineGrid in init().
class pX_ShowResultGridHnd : public Component {
 public:
  std::vector<Ref<ParticleAnimationEffect>> m_vecEffectFrame;  // one for each cell, in the order of the server's face
  std::vector<Ref<pX_UIResultSymbolHnd>> m_vecResultSymbol;

  void clear();
  // vecResult: 1 for each cell of the line that wins. bNotClear: beside what is on show.
  void showLineGrid(int32_t lineIndex, const std::vector<uint8_t>& vecResult, const std::vector<int32_t>& mainFace,
                    bool playAnim = false, bool bNotClear = false);
  void showLineFrame(int32_t lineIndex, const std::vector<int32_t>& vecResult, bool bNotClear = false);
  void showLineResultSymbol(int32_t lineIndex, const std::vector<int32_t>& vecResult,
                            const std::vector<int32_t>& mainFace, bool playAnim = false, bool bNotClear = false);
  FIELDS(m_vecEffectFrame, m_vecResultSymbol)

 protected:
  using lineGrid = std::vector<int32_t>;  // its cells, as places in the face
  std::vector<lineGrid> m_vecLineGrid;

  void onCreate() override;
  void onStart() override { setEnabled(false); }
  virtual void init() {}

 private:
  void frame(int32_t cell);
  template <class Results, class Show>
  void each(int32_t lineIndex, const Results&, bool bNotClear, Show);
};
