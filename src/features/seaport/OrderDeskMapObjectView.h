/*
 * Declares the seaport's map view, which handles taps and sector attention on top of what the
 * common order desk view does.
 */
#pragma once

#include "features/orders/AOrderDeskView.h"

namespace tarvello {

class ISeaportOrderDeskService;

/// The seaport.
class OrderDeskMapObjectView final : public AOrderDeskView {
public:
    void OnSectorsOrderDeskAttentionTap(Id_IBusinessSector sector);

private:
    void AddListeners() override;
    void OnBuildingTap() override;

    Inject<ISeaportOrderDeskService> jSeaportOrderDeskService{this};
};

}  // namespace tarvello
