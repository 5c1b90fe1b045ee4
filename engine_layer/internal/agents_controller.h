/*
 * Keeps behaviours alive for the context, giving them injection and, where the context has a node,
 * a place under "Agents".
 */
#pragma once
#include "engine/scene/plain_node.h"
#include "engine_layer/agents_controller.h"
#include "engine_layer/context_view.h"
#include "framework/core/injection.h"

class AgentsController final : public Object, public IAgentsController {
    Inject<IContextView> ContextView{this};
    Inject<IInjectionBinder> InjectionBinder{this};
    std::weak_ptr<SceneNode> root;
    std::vector<std::shared_ptr<Behaviour>> agents;

    void PostConstruct() override {
        if (ContextView->HasNode()) root = PlainNode::New(static_cast<PlainNode*>(&ContextView->Node()), "Agents").Weak();
    }

    /* Remove shortens the list, which ends the loop, and the newest agents leave first. */
    void PreDestroy() override {
        while (!agents.empty()) Remove(*agents.back());
    }

    void Add(std::shared_ptr<Behaviour> agent) override {
        agents.push_back(agent);
        if (auto node = root.lock()) node->Attach(agent);
        InjectionBinder->Construct(*agent);
    }

    void Remove(Behaviour& agent) override {
        /* Holds the agent alive until the end, after the list has let go of it. */
        auto kept = std::static_pointer_cast<Behaviour>(agent.shared_from_this());
        /* An agent that is not listed is left alone, so removing twice does no harm. */
        if (!std::erase(agents, kept)) return;
        IInjectionBinder::Destroy(agent);
        if (agent.HasNode()) agent.Node().Remove(agent);
    }
};
