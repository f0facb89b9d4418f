#pragma once

#include "engine/engine.h"

// The pictures of a slot's symbols and win frames, and which motion each symbol makes when it wins. A motion is named
// like a state of the result cells' animator: slots/cell has "jump", "beat", "swing", "flip", "shake" and
// "glow". A symbol without one flashes.
class Slot_SpriteStorage : public Component {
 public:
  std::vector<Ref<Picture>> m_arrSymbol;       // by symbol
  std::vector<std::string> m_arrSymbolPrefix;  // by symbol; "-" or nothing: it has no motion
  std::string m_iWildPrefix = "beat";          // of wilds that win as themselves
  std::string m_iScatterStopPrefix = "land", m_iScatterListenPrefix = "wait", m_iScatterTriggerPrefix = "cheer";

  // Frames by line, from line 1: pictures, else colours, else the colours of the drawn lines.
  std::vector<Ref<Picture>> m_arrWinFrame;
  std::vector<Color> m_arrWinFrameColor;
  std::vector<Ref<Picture>> m_arrWinFrame_Scatter;  // one, beside the pictures of the lines
  Color m_arrWinFrameColor_Scatter{1, 0.85f, 0.3f, 1};

  Ref<Picture> picture(int symbol) const;  // none for a symbol that the game does not have
  std::string _SetWinPrefix(int SymbolID, bool bisWild) const;

  FIELDS(m_arrSymbol, m_arrSymbolPrefix, m_iWildPrefix, m_iScatterStopPrefix, m_iScatterListenPrefix,
         m_iScatterTriggerPrefix, m_arrWinFrame, m_arrWinFrameColor, m_arrWinFrame_Scatter, m_arrWinFrameColor_Scatter)
};
