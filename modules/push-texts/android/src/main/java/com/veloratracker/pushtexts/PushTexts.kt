package com.veloratracker.pushtexts

import android.content.Context
import org.json.JSONObject

private const val LATEST = "latest"
private const val KEPT = 10

/** One for all objects of the class below: a message may arrive while another is being opened. */
private val lock = Any()

/** The texts of the latest push messages by the push service's id, on this phone until they are read. */
internal class PushTexts(context: Context) {
  private val store = context.getSharedPreferences("pushTexts", Context.MODE_PRIVATE)

  fun note(id: String, texts: JSONObject) = change { latest ->
    latest.put(id, texts)
    while (latest.length() > KEPT) latest.remove(latest.keys().next())
  }

  fun take(id: String): String? {
    var texts: Any? = null
    change { latest -> texts = latest.remove(id) }
    return texts?.toString()
  }

  fun forget() = synchronized(lock) { store.edit().clear().apply() }

  private fun change(work: (JSONObject) -> Unit) = synchronized(lock) {
    val latest = JSONObject(store.getString(LATEST, null) ?: "{}")
    work(latest)
    store.edit().putString(LATEST, latest.toString()).apply()
  }
}
