package app.tovrin.imageflatten

import android.graphics.Bitmap
import android.graphics.Canvas
import android.graphics.Color
import android.graphics.ImageDecoder
import android.graphics.Paint
import android.graphics.PixelFormat
import android.graphics.PorterDuff
import android.graphics.Rect
import android.net.Uri
import android.os.Build
import android.util.Size
import expo.modules.interfaces.imageloader.ImageLoaderInterface
import expo.modules.kotlin.exception.CodedException
import expo.modules.kotlin.exception.Exceptions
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
        val image = flatten(uri, Color.parseColor(background)) {
          shrink(it, longEdgeCap, shortEdgeFloor)
        }
        val file = newFile()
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

  /** The app empties this folder when the student signs out. */
  private fun newFile(): File {
    val folder = File(appContext.cacheDirectory, "ImageFlatten")
    folder.mkdirs()
    return File.createTempFile("flat-", ".jpg", folder)
  }

  /** Decodes a photo at the size it is to have: at its own it takes some fifty megabytes. */
  private fun flatten(uri: String, background: Int, targetOf: (Size) -> Size): Bitmap {
    if (Build.VERSION.SDK_INT < Build.VERSION_CODES.P) {
      val image = load(uri)
      return drawOn(background, image, targetOf(Size(image.width, image.height)))
    }
    val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
    val source = ImageDecoder.createSource(context.contentResolver, Uri.parse(uri))
    return ImageDecoder.decodeBitmap(source) { decoder, info, _ ->
      val target = targetOf(info.size)
      decoder.setTargetSize(target.width, target.height)
      // What lies in graphics memory can't be stored as a JPEG without another copy.
      decoder.allocator = ImageDecoder.ALLOCATOR_SOFTWARE
      decoder.setPostProcessor { canvas ->
        canvas.drawColor(background, PorterDuff.Mode.DST_OVER)
        PixelFormat.OPAQUE
      }
    }
  }

  private fun load(uri: String): Bitmap {
    val loader = appContext.service<ImageLoaderInterface>()
      ?: throw CodedException("The image loader is missing from this build")
    return loader.loadImageForManipulationFromURL(uri).get()
  }
}

private fun drawOn(background: Int, image: Bitmap, target: Size): Bitmap {
  val flat = Bitmap.createBitmap(target.width, target.height, Bitmap.Config.ARGB_8888)
  flat.eraseColor(background)
  val place = Rect(0, 0, target.width, target.height)
  Canvas(flat).drawBitmap(image, null, place, Paint(Paint.FILTER_BITMAP_FLAG))
  return flat
}

private fun shrink(size: Size, longEdgeCap: Int, shortEdgeFloor: Int): Size {
  val scale = max(
    longEdgeCap.toDouble() / max(size.width, size.height),
    shortEdgeFloor.toDouble() / min(size.width, size.height)
  )
  if (longEdgeCap == 0 || scale >= 1) return size
  return Size((size.width * scale).roundToInt(), (size.height * scale).roundToInt())
}
