package com.veloratracker.pushtexts

import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Hands the app the texts of a message that was pressed, as JSON. */
class PushTextsModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("PushTexts")

    Function("take") { id: String ->
      val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
      return@Function PushTexts(context).take(id)
    }
  }
}
