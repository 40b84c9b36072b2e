/*
 * Plays a drag through the real game with a table built from a template: an item in a slot on the
 * left, a receiver on the right. The item is first dragged with a cancel on the way, then without
 * one, and a listener counts the drops.
 */
#include "harness/PlayTest.h"
#include "platform/canvas/RectTransform.h"
#include "platform/templates/TemplateLibrary.h"
#include "ui/drag/DraggableItem.h"
#include "ui/framework/IUIManager.h"

namespace tarvello {

namespace {

using Dragging = PlayTest;

TEST_F(Dragging, OnlyADragThatWasNotCancelledDropsItsItem) {
    StartGame();
    Get<IUIManager>().OverlayCanvasTransform().GetNode().Instantiate(*Service<TemplateLibrary>().Build(R"(
        <Image name="Table" anchor="Fill">
          <Box id="slot" size="80 80" offset="-200 0"><Image id="item" size="80 80"><HoverDraggableItem/></Image></Box>
          <Image id="target" size="80 80" offset="200 0"><DragReceiver/></Image>
        </Image>)",
                                                                                                       "Table.xml"));
    RunFrames(2);
    // The reference is taken while the item rests in its slot, because it cannot be found under
    // the table during a drag.
    auto& item = Find<DraggableItem>("Table");
    const Vec2 slot = At("Table/item");
    const Vec2 target = At("Table/target");
    const Scope watching;
    int drops = 0;
    Find<DragReceiver>("Table").jSignalOnDragObjectPutted.AddListener(watching,
                                                                      [&](IDraggableItem&, DragReceiver&) { ++drops; });

    Press(slot);
    GlideTo(target);
    EXPECT_EQ(TryFind("Table/item"), nullptr);
    // The pointer is already over the target here, and it moves on and is released there, so only
    // the cancel can keep the drop from counting.
    item.CancelDrag();
    GlideTo(target + Vec2{10, 0});
    Release();
    EXPECT_EQ(drops, 0);
    EXPECT_EQ(At("Table/slot/item"), slot);

    Drag(slot, target);
    EXPECT_EQ(drops, 1);
    // The listener only counts and does not take the item, so after a drop it is back in its slot
    // as well.
    EXPECT_EQ(At("Table/slot/item"), slot);
}

}  // namespace

}  // namespace tarvello
