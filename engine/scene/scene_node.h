#pragma once
#include <QString>
#include <vector>
#include "framework/core/callback.h"

class SceneNode;
class Stage;

// What a node does. Each moment comes once for its cause and in this order: awake (at the first activation only),
// enable, start (before its first frame), disable, destroy. An error in one is reported, and the rest goes on; one that
// failed to awake has no further moment but the last. Its timed routines end when it is disabled.
class Behaviour : public Object {
public:
    ~Behaviour() override;
    SceneNode& Node() const { return *node; }
    bool HasNode() const { return node; }
    // Its first moment ahead of time, for one that is needed while it is inactive. False when that has failed.
    bool Wake();

protected:
    virtual void OnAwake();
    virtual void OnEnable();
    virtual void OnStart();
    virtual void OnDisable();
    virtual void OnDestroy();
    // Whether the names below its node are hidden from those who search from above.
    virtual bool KeepsNames() const { return true; }

private:
    friend class SceneNode;
    friend class Stage;
    void Enable();
    void Disable();
    void EndBusy();
    SceneNode* node = nullptr;
    bool failed = false, awake = false, enabled = false, started = false;
    bool busy = false, enableWaits = false; // one that is switched on while it awakes or is disabled finishes that first
};

// Where a node stands and what shows it: an item on the canvas, or a place in a palace. Known to the engine alone.
class SceneBody {
public:
    virtual QString Name() const = 0;
    virtual SceneNode* Parent() const = 0;
    virtual std::vector<SceneNode*> Children() const = 0;
    virtual void Detach() = 0; // from its parent, at once
    virtual void Delete() = 0; // at the end of the frame
    virtual void ShowActive(bool) {}
    virtual QString Kind() const { return "node"; }
    virtual QString Place() const { return "scene"; } // the template it comes from

protected:
    ~SceneBody() = default;
};

// Something in the scene, in two dimensions or three: a name, a parent, ordered children, and behaviours.
class SceneNode {
public:
    SceneNode(const SceneNode&) = delete;
    virtual ~SceneNode();
    QString Name() const { return body.Name(); }
    SceneNode* Parent() const { return body.Parent(); }
    std::vector<SceneNode*> Children() const { return body.Children(); }
    SceneBody& Body() const { return body; }

    bool IsActiveSelf() const { return activeSelf; }
    bool IsActive() const; // it and all above it, and the top is on the stage
    void SetActive(bool on);
    // Leaves its parent at once, and is gone at the end of the frame.
    void Destroy();
    bool IsDestroying() const { return destroying; }

    template <class B> std::shared_ptr<B> Add() {
        auto b = Make<B>();
        Attach(b);
        return b;
    }
    void Attach(std::shared_ptr<Behaviour> b);
    void Remove(Behaviour& b); // it has its last moments at once
    template <class B> B* Get() const {
        for (auto& b : behaviours)
            if (auto* found = dynamic_cast<B*>(b.get())) return found;
        return nullptr;
    }
    template <class B> std::vector<B*> GetAll() const {
        std::vector<B*> all;
        for (auto& b : behaviours)
            if (auto* found = dynamic_cast<B*>(b.get())) all.push_back(found);
        return all;
    }
    // The first, ready for use although the node may never have been active. Null when it could not awake.
    template <class B> B* GetAwake() const {
        auto* found = Get<B>();
        return found && found->Wake() ? found : nullptr;
    }
    // The nearest node of that name below this one, or null. `count` is raised by all there are. A nested view keeps
    // its names to itself.
    SceneNode* Find(const QString& name, int& count) const;
    SceneNode* Find(const QString& name) const;
    std::weak_ptr<SceneNode> Weak() const { return life; } // only to see whether it still is

protected:
    explicit SceneNode(SceneBody& b) : body(b) {}
    void FollowActivity(bool was); // after a change of its flag or its parent
    void Teardown() noexcept;      // called by the last destructor that still has a body

private:
    friend class Stage;
    friend class Templates;
    void Activate();
    void Deactivate();
    void TakeBehaviours(std::vector<std::shared_ptr<Behaviour>>& all);
    static void End(const std::vector<std::shared_ptr<Behaviour>>& all);
    SceneBody& body;
    std::vector<std::shared_ptr<Behaviour>> behaviours;
    std::shared_ptr<SceneNode> life{this, [](SceneNode*) {}};
    bool activeSelf = true, destroying = false;
    bool building = false; // its template is not complete yet
    bool onStage = false;  // only at the top
};
