package com.veloratracker.downloads

import android.app.DownloadManager
import android.app.Notification
import android.app.NotificationChannel
import android.app.NotificationManager
import android.app.PendingIntent
import android.content.ContentValues
import android.content.Context
import android.content.Intent
import android.net.Uri
import android.os.Build
import android.os.Environment
import android.provider.MediaStore
import android.util.Base64
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import java.io.File
import java.io.IOException

private const val CHANNEL = "downloads"

/** Saves into the phone's public Download folder: through the media store from Android 10 on, before as a plain file. */
@Suppress("DEPRECATION")
class PublicDownloadsModule : Module() {
  private val context: Context
    get() = appContext.reactContext ?: throw Exceptions.ReactContextLost()

  private val folder: File
    get() = Environment.getExternalStoragePublicDirectory(Environment.DIRECTORY_DOWNLOADS)

  override fun definition() = ModuleDefinition {
    Name("PublicDownloads")

    AsyncFunction("save") { name: String, base64: String, type: String ->
      val bytes = Base64.decode(base64, Base64.DEFAULT)
      val plainName = File(name).name
      if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.Q) saveInStore(plainName, bytes, type) else saveAsFile(plainName, bytes)
    }

    AsyncFunction("announce") { uri: String, title: String, description: String, type: String ->
      announce(Uri.parse(uri), title, description, type)
    }
  }

  private fun saveAsFile(name: String, bytes: ByteArray): Map<String, String> {
    folder.mkdirs()
    val file = newFile(name)
    try {
      file.writeBytes(bytes)
    } catch (failure: Exception) {
      file.delete()
      throw failure
    }
    return mapOf("uri" to Uri.fromFile(file).toString(), "path" to file.path)
  }

  /** A name that is taken is numbered, as the store does it. */
  private fun newFile(name: String): File {
    val title = File(name).nameWithoutExtension
    val numbered = generateSequence(1) { it + 1 }.map { "$title ($it)${name.removePrefix(title)}" }
    return (sequenceOf(name) + numbered).map { File(folder, it) }.first { it.createNewFile() }
  }

  private fun saveInStore(name: String, bytes: ByteArray, type: String): Map<String, String> {
    val store = context.contentResolver
    val entry = ContentValues().apply {
      put(MediaStore.MediaColumns.DISPLAY_NAME, name)
      put(MediaStore.MediaColumns.MIME_TYPE, type)
      put(MediaStore.MediaColumns.IS_PENDING, 1)
    }
    val uri = store.insert(MediaStore.Downloads.EXTERNAL_CONTENT_URI, entry) ?: throw IOException("The file could not be made")
    try {
      val stream = store.openOutputStream(uri) ?: throw IOException("The file could not be written")
      stream.use { it.write(bytes) }
      store.update(uri, ContentValues().apply { put(MediaStore.MediaColumns.IS_PENDING, 0) }, null, null)
    } catch (failure: Exception) {
      store.delete(uri, null, null)
      throw failure
    }
    // The store numbers a name that is taken.
    val given = store.query(uri, arrayOf(MediaStore.MediaColumns.DISPLAY_NAME), null, null, null)?.use {
      if (it.moveToFirst()) it.getString(0) else null
    }
    return mapOf("uri" to uri.toString(), "path" to File(folder, given ?: name).path)
  }

  private fun announce(uri: Uri, title: String, description: String, type: String) {
    if (Build.VERSION.SDK_INT < Build.VERSION_CODES.Q) {
      val file = File(uri.path ?: return)
      val downloads = context.getSystemService(DownloadManager::class.java)
      downloads.addCompletedDownload(title, description, true, type, file.path, file.length(), true)
      return
    }
    val view = Intent(Intent.ACTION_VIEW).setDataAndType(uri, type).addFlags(Intent.FLAG_GRANT_READ_URI_PERMISSION)
    val notification = Notification.Builder(context, CHANNEL)
      .setSmallIcon(android.R.drawable.stat_sys_download_done)
      .setContentTitle(title)
      .setContentText(description)
      .setContentIntent(PendingIntent.getActivity(context, 0, view, PendingIntent.FLAG_IMMUTABLE))
      .setAutoCancel(true)
      .build()
    val notifications = context.getSystemService(NotificationManager::class.java)
    notifications.createNotificationChannel(NotificationChannel(CHANNEL, "Downloads", NotificationManager.IMPORTANCE_LOW))
    notifications.notify(uri.toString(), 0, notification)
  }
}
