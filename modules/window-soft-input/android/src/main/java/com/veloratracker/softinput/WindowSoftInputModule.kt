package com.veloratracker.softinput

import android.view.WindowManager.LayoutParams
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Chooses how the app's window makes room for the keyboard. */
class WindowSoftInputModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("WindowSoftInputModule")

    AsyncFunction("setAdjustResize") {
      setMode(LayoutParams.SOFT_INPUT_ADJUST_RESIZE)
    }.runOnQueue(Queues.MAIN)

    AsyncFunction("setAdjustPan") {
      setMode(LayoutParams.SOFT_INPUT_ADJUST_PAN)
    }.runOnQueue(Queues.MAIN)
  }

  private fun setMode(mode: Int) {
    appContext.currentActivity?.window?.setSoftInputMode(mode)
  }
}
