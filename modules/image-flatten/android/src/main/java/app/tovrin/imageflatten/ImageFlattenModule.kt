package app.tovrin.imageflatten

import android.graphics.Bitmap
import android.graphics.Canvas
import android.graphics.Color
import android.graphics.PorterDuff
import android.net.Uri
import expo.modules.interfaces.imageloader.ImageLoaderInterface
import expo.modules.kotlin.exception.CodedException
import expo.modules.kotlin.functions.Coroutine
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import java.io.File
import kotlin.math.max
import kotlin.math.min
import kotlin.math.roundToInt
import kotlinx.coroutines.Dispatchers
import kotlinx.coroutines.withContext

class ImageFlattenModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("ImageFlatten")

    AsyncFunction("flattenToJpeg") Coroutine {
        uri: String, longEdgeCap: Int, shortEdgeFloor: Int, quality: Double, background: String ->
      withContext(Dispatchers.IO) {
        val image = shrink(flatten(load(uri), background), longEdgeCap, shortEdgeFloor)
        val file = File.createTempFile("flat-", ".jpg", appContext.cacheDirectory)
        val isStored = file.outputStream().use {
          image.compress(Bitmap.CompressFormat.JPEG, (quality * 100).roundToInt(), it)
        }
        // A full disk is told in no other way.
        check(isStored) { "The image could not be stored" }
        mapOf(
          "uri" to Uri.fromFile(file).toString(),
          "width" to image.width,
          "height" to image.height
        )
      }
    }
  }

  private fun load(uri: String): Bitmap {
    val loader = appContext.service<ImageLoaderInterface>()
      ?: throw CodedException("The image loader is missing from this build")
    return loader.loadImageForManipulationFromURL(uri).get()
  }

  /** On a copy, because a loaded bitmap may live in graphics memory, where nothing can be drawn. */
  private fun flatten(image: Bitmap, background: String): Bitmap {
    val flat = checkNotNull(image.copy(Bitmap.Config.ARGB_8888, true))
    Canvas(flat).drawColor(Color.parseColor(background), PorterDuff.Mode.DST_OVER)
    return flat
  }

  private fun shrink(image: Bitmap, longEdgeCap: Int, shortEdgeFloor: Int): Bitmap {
    val scale = max(
      longEdgeCap.toDouble() / max(image.width, image.height),
      shortEdgeFloor.toDouble() / min(image.width, image.height)
    )
    if (longEdgeCap == 0 || scale >= 1) return image
    return Bitmap.createScaledBitmap(
      image,
      (image.width * scale).roundToInt(),
      (image.height * scale).roundToInt(),
      true
    )
  }
}
