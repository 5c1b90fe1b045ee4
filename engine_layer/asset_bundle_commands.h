/*
 * Lets events load and unload bundles through the assets controller. A load keeps its command
 * retained until a callback releases or fails it; an unload is over when Execute returns. The Try
 * commands ask first whether the bundle is loaded, and otherwise do nothing.
 */
#pragma once
#include "engine_layer/assets_controller.h"
#include "framework/commands/command.h"

class AssetBundleLoadCommand : public Command<AssetBundleInfo::Ptr> {
protected:
    Inject<IAssetsController> AssetsController{this};
    void Execute(const AssetBundleInfo::Ptr& record) override {
        /* The load ends in a later frame, so both callbacks carry a copy of run. */
        auto run = Retain();
        AssetsController->LoadBundle(record, {this, [run](const AssetBundleInfo::Ptr&) { run.Release(); }},
                                     {this, [run](const AssetsException& error) { run.Fail(error); }});
    }
};

class AssetBundleTryLoadCommand final : public AssetBundleLoadCommand {
    void Execute(const AssetBundleInfo::Ptr& record) override {
        /* When skipped, nothing is retained and the command completes at once. A bundle still
           loading is passed on and joined. */
        if (!AssetsController->CheckBundleLoaded(record)) AssetBundleLoadCommand::Execute(record);
    }
};

class AssetBundleUnloadCommand final : public Command<AssetBundleInfo::Ptr, bool> {
    Inject<IAssetsController> AssetsController{this};
    void Execute(const AssetBundleInfo::Ptr& record, bool unloadObjects) override { AssetsController->UnloadBundle(record, unloadObjects); }
};

class AssetBundleTryUnloadCommand final : public Command<AssetBundleInfo::Ptr, bool> {
    Inject<IAssetsController> AssetsController{this};
    void Execute(const AssetBundleInfo::Ptr& record, bool unloadObjects) override {
        if (AssetsController->CheckBundleLoaded(record)) AssetsController->UnloadBundle(record->BundleId, unloadObjects);
    }
};
