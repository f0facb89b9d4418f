#pragma once

#include "engine/core/world.h"
#include "engine/draw/camera.h"
#include "engine/draw/widget.h"

namespace eng {

// How a camera sees the world: the pixel of a place, counted from the upper left corner.
struct View {
  static constexpr float kNearest = 0.001f;  // of far(): what is nearer lies behind the camera

  Vec3 x, y, w;  // a pixel's x is this times the place, plus x0, divided by the same for w
  float x0 = 0, y0 = 0, w0 = 1;
  Vec3 right, up, ahead;      // the camera's own axes
  int width = 0, height = 0;  // pixels

  static View of(const Camera&, int width, int height);
  float far(Vec3 p) const { return w.x * p.x + w.y * p.y + w.z * p.z + w0; }  // 1: things have their own size there
  Vec2 pixel(Vec3 p) const {
    const float by = far(p) > kNearest ? far(p) : kNearest;
    return {(x.x * p.x + x.y * p.y + x.z * p.z + x0) / by, (y.x * p.x + y.y * p.y + y.z * p.z + y0) / by};
  }
  Place facing(const Place&, const Object&) const;  // the object's place, turned to the camera
};

// Whether a widget whose panels have these depths, the outermost first, is drawn before another one. Panels that one of
// them lacks count as 0.
bool panelsBelow(const std::vector<int>& a, const std::vector<int>& b);

// The scene as it is drawn: all active widgets in their order, with their places in the world. The tree is walked only
// after it has changed; places are taken anew for every picture.
class Stage {
 public:
  struct Node {  // an active object that is drawn, or has something drawn below it
    const Object* object;
    int parent, group;
    Place place{};
    Rect rect{};         // in its own units
    uint32_t layer = 0;  // its bit
    int piece = -1;      // the node that it is or lies in, among the children of a panel that orders by distance
  };
  struct Group {  // a panel; the first one stands for having none
    Panel* panel;
    int parent, node, depth;  // depth: as it was when the groups were ranked
    int rank;                 // place among all groups in the order of drawing
    float alpha;              // with those of the panels around it
    bool clips;               // itself or one around it
  };
  struct Item {
    Widget* widget;
    int node, depth;
  };

  static Stage& get();
  void refresh();
  const std::vector<Node>& nodes() const { return m_nodes; }
  const std::vector<Group>& groups() const { return m_groups; }
  const std::vector<Item>& items() const { return m_items; }  // the undermost first
  bool ordersByDistance() const { return m_byDistance; }      // some panel does
  std::vector<Item> itemsFrom(const View&) const;             // in the order which that makes

 private:
  void rebuild();
  int visit(const Object&, int parent, int group);
  void rank();
  void findPieces();

  uint64_t m_changes = 0;
  bool m_byDistance = false;
  std::vector<Node> m_nodes;
  std::vector<Group> m_groups;
  std::vector<Item> m_items, m_inTree;
};

}  // namespace eng
