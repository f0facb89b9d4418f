#include "engine/ui/recycling_list.h"

#include <cmath>
#include <map>

#include "engine/draw/drawing_test.h"

namespace eng {
namespace {

struct LongList : Drawing {
  int count = 1000;
  RecyclingList* list = nullptr;
  ScrollView* view = nullptr;

  void SetUp() override {
    Drawing::SetUp();
    view = &object("View", *screen, {0, 0, 300, 200}).add<ScrollView>();
    view->content = object("Content", view->object(), {0, 0, 300, 200});
    list = &view->object().add<RecyclingList>();
    list->row = label("", *screen, {0, 0, 300, 50}).object();
    list->row->setActive(false);
    list->count = [this] { return count; };
    list->fill = [](Object& row, int index) { row.get<Label>()->text = std::to_string(index); };
  }
  std::string seen() const {  // the rows whose middle is in view, with its height
    for (int i = 0; i < 3; ++i) Loop::frame(0.02);
    std::map<long, std::string> rows;
    for (const Ref<Label>& l : view->content->below<Label>(false))
      if (const long y = std::lround(l->object().worldPos().y); std::abs(y) < 100) rows[-y] = l->text;
    std::string all;
    for (const auto& [down, text] : rows) all += text + "@" + std::to_string(-down) + " ";
    return all;
  }
};

TEST_F(LongList, OnlyTheRowsInViewExist) {
  list->reload();
  EXPECT_EQ(seen(), "0@75 1@25 2@-25 3@-75 ");
  list->jumpTo(500);
  EXPECT_EQ(seen(), "500@75 501@25 502@-25 503@-75 ");
  view->place.y = 0;
  EXPECT_EQ(seen(), "996@75 997@25 998@-25 999@-75 ");
  EXPECT_EQ(list->lastInView(), 999);
  EXPECT_LE(view->content->children().size(), 8u);
}

TEST_F(LongList, KeepsItsPlaceWhereItCanWhenItChanges) {
  list->sizeOf = [](int index) { return index % 2 ? 50.f : 150.f; };
  list->reload();
  list->jumpTo(10);
  count = 2000;
  list->reload(true);
  EXPECT_EQ(seen(), "10@25 11@-75 ");
  count = 1;
  list->reload(true);
  EXPECT_EQ(seen(), "0@25 ");
  count = 0;
  list->reload();
  EXPECT_EQ(seen(), "");
  EXPECT_EQ(list->firstInView(), -1);
}

TEST_F(LongList, AnUnboundedViewLeavesItsContentWhereCodePutsIt) {
  view->bounded = false;
  view->content->setPos({0, 850});
  seen();
  EXPECT_EQ(view->content->pos().y, 850);
  view->bounded = true;
  for (int i = 0; i < 40; ++i) seen();
  EXPECT_NEAR(view->content->pos().y, 0, 0.01f);
}

}  // namespace
}  // namespace eng
