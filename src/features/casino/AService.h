#pragma once

namespace tarvello {

/// A service whose start may outlast `Init`.
template <class IService>
class AService : public IService {
public:
    void Init() final {
        _isInitialized = false;
        _autoCompleteInitialization = true;
        OnInitialize();
        if (_autoCompleteInitialization) FinishInitialization();
    }

    bool IsInitialized() const { return _isInitialized; }

protected:
    virtual void OnInitialize() = 0;

    /// Holds the start open until `Release`.
    void Retain() { _autoCompleteInitialization = false; }
    void Release() { FinishInitialization(); }
    void FinishInitialization() { _isInitialized = true; }

private:
    bool _isInitialized = false;
    bool _autoCompleteInitialization = true;
};

}  // namespace tarvello
