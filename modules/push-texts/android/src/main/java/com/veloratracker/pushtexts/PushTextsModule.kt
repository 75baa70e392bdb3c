package com.veloratracker.pushtexts

import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Hands the app the texts of a message that was pressed, as JSON. */
class PushTextsModule : Module() {
  private val texts: PushTexts
    get() = PushTexts(appContext.reactContext ?: throw Exceptions.ReactContextLost())

  override fun definition() = ModuleDefinition {
    Name("PushTexts")

    Function("take") { id: String ->
      return@Function texts.take(id)
    }

    Function("forget") {
      texts.forget()
    }
  }
}
