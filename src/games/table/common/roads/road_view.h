#pragma once

#include "engine/engine.h"
#include "games/table/common/roads/roads.h"

namespace table {

// Draws one road on squared paper that fills its rectangle. A road that outgrows it slides so that its newest column
// shows, and a Touch beside it lets the player drag it back.
class RoadView : public Widget {
 public:
  float cell = 18;
  std::vector<Ref<Picture>> marks;    // by a cell's value
  std::vector<Ref<Picture>> flags;    // banker, player, both; may be left out
  std::vector<Ref<Picture>> tieLine;  // the big road has one
  Color lines{0.5f, 0.5f, 0.5f, 0.35f}, ink{0, 0, 0, 1};
  struct Words {
    std::string text;
    Color color;
  };
  Callback<Words(const RoadCell&)> wordsOf;  // none: more than one tie is counted

  void show(const Road&);
  void blink(int place, int value);  // a mark that is not there yet
  void stopBlinking() { m_blinking = -1; }
  void toNewest();
  const Road& road() const { return m_road; }
  int blinking() const { return m_blinking; }
  float scrolled() const { return m_scrolled; }  // in columns

  void draw(Canvas&) override;
  FIELDS_ON(Widget, cell, marks, flags, tieLine, lines, ink)

 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  float overflow() const;
  void onDrag(const Pointer&);
  void drawCell(Canvas&, const RoadCell&, Rect) const;

  Road m_road;
  float m_scrolled = 0, m_goal = 0;
  int m_blinking = -1, m_blinkValue = 0;
  double m_blinkSince = 0;
};

// The five roads of a table, and what the next round would add to them: beside each side's button three marks, and
// while it is held a blinking mark in every road. The buttons' down, up and exit call preview and endPreview.
class RoadBoard : public Component {
 public:
  std::vector<Ref<RoadView>> views;  // in the order of Roads::Kind
  std::vector<Ref<Image>> hints;     // three for each side
  int beadRows = 6;
  Event<> previewed;

  void SetHistory(const std::vector<int8_t>&);
  const Roads& roads() const { return m_roads; }
  RoadView& view(Roads::Kind kind) const { return *views[kind]; }
  void preview(int side);
  void endPreview(int side);  // unless the other side's shows
  void endPreviews();

  FIELDS(sized(views, 5), sized(hints, 6), beadRows, previewed)
  METHODS(preview, endPreview)

 protected:
  void onCreate() override { SetHistory({}); }

 private:
  Roads m_roads;
  int m_previewed = -1;
};

}  // namespace table
