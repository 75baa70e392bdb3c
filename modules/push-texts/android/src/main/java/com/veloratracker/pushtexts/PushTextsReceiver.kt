package com.veloratracker.pushtexts

import android.content.BroadcastReceiver
import android.content.Context
import android.content.Intent
import org.json.JSONObject

/** Hears of each push message before the phone shows it. An app whose message is pressed is told its data alone. */
class PushTextsReceiver : BroadcastReceiver() {
  override fun onReceive(context: Context, intent: Intent) {
    val message = intent.extras ?: return
    val id = message.getString("google.message_id") ?: return
    val texts = JSONObject()
    for (name in listOf("title", "body", "image")) {
      val text = message.getString("gcm.n.$name") ?: message.getString("gcm.notification.$name")
      texts.put(name, text ?: "")
    }
    PushTexts(context).note(id, texts)
  }
}
