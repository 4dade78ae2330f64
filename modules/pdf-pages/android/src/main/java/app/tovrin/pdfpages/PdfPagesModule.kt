package app.tovrin.pdfpages

import android.graphics.Bitmap
import android.graphics.Color
import android.graphics.pdf.PdfRenderer
import android.net.Uri
import android.os.ParcelFileDescriptor
import expo.modules.kotlin.exception.CodedException
import expo.modules.kotlin.functions.Coroutine
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import java.io.File
import kotlin.math.roundToInt
import kotlinx.coroutines.Dispatchers
import kotlinx.coroutines.sync.Mutex
import kotlinx.coroutines.sync.withLock
import kotlinx.coroutines.withContext

private const val JPEG_QUALITY = 90

class PdfPagesModule : Module() {
  private val documents = mutableMapOf<String, PdfRenderer>()

  /** The system's renderer bears one call at a time. In their order, a close meets its open. */
  private val turn = Mutex()

  private suspend fun <Result> inTurn(work: () -> Result): Result =
    turn.withLock { withContext(Dispatchers.IO) { work() } }

  override fun definition() = ModuleDefinition {
    Name("PdfPages")

    AsyncFunction("open") Coroutine { fileUri: String ->
      inTurn { open(fileUri) }
    }

    AsyncFunction("renderPage") Coroutine {
        fileUri: String, pageIndex: Int, widthPx: Int, outputUri: String ->
      inTurn { renderPage(fileUri, pageIndex, widthPx, outputUri) }
    }

    AsyncFunction("close") Coroutine { fileUri: String ->
      inTurn { close(fileUri) }
    }
  }

  private fun open(fileUri: String): Map<String, Any> = failingWith("ERR_PDF_OPEN") {
    close(fileUri)
    val file = ParcelFileDescriptor.open(fileAt(fileUri), ParcelFileDescriptor.MODE_READ_ONLY)
    val renderer = try {
      PdfRenderer(file)
    } catch (cause: Throwable) {
      file.close()
      throw cause
    }
    documents[fileUri] = renderer
    val pages = List(renderer.pageCount) { index ->
      renderer.openPage(index).use { mapOf("width" to it.width, "height" to it.height) }
    }
    mapOf("pageCount" to renderer.pageCount, "pages" to pages)
  }

  private fun renderPage(
    fileUri: String,
    pageIndex: Int,
    widthPx: Int,
    outputUri: String
  ): Map<String, Any> {
    val renderer = documents[fileUri]
      ?: throw CodedException("ERR_PDF_RENDER", "The document is not open", null)
    if (pageIndex !in 0 until renderer.pageCount) {
      throw CodedException("ERR_PDF_PAGE_RANGE", "There is no page $pageIndex", null)
    }
    return failingWith("ERR_PDF_RENDER") {
      val image = renderer.openPage(pageIndex).use { draw(it, widthPx) }
      val isStored = fileAt(outputUri).outputStream().use {
        image.compress(Bitmap.CompressFormat.JPEG, JPEG_QUALITY, it)
      }
      image.recycle()
      // A full disk is told in no other way.
      check(isStored) { "The page could not be stored" }
      mapOf("uri" to outputUri)
    }
  }

  private fun close(fileUri: String) {
    documents.remove(fileUri)?.close()
  }
}

private fun fileAt(uri: String) = File(requireNotNull(Uri.parse(uri).path))

private fun draw(page: PdfRenderer.Page, widthPx: Int): Bitmap {
  val heightPx = (widthPx.toDouble() * page.height / page.width).roundToInt()
  val image = Bitmap.createBitmap(widthPx, heightPx, Bitmap.Config.ARGB_8888)
  // A page brings no paper of its own, and a JPEG has no transparency.
  image.eraseColor(Color.WHITE)
  page.render(image, null, null, PdfRenderer.Page.RENDER_MODE_FOR_DISPLAY)
  return image
}

/** Catches errors too: a page may be too large for the phone's memory. */
private inline fun <Result> failingWith(code: String, work: () -> Result): Result =
  try {
    work()
  } catch (cause: Throwable) {
    throw CodedException(code, cause.message, cause)
  }
