import { files } from '@/platform/files';
import type { EditedImage, ImageEdit } from '@/platform/imageEditor/types';

/** Upright, whatever turn the file asks for. Rejects when the browser can't read the image. */
export async function loadImage(uri: string): Promise<HTMLImageElement> {
  const image = new Image();
  image.src = files.displayAddress(uri);
  await image.decode();
  return image;
}

export function paint(
  width: number,
  height: number,
  draw: (context: CanvasRenderingContext2D) => void,
): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(width);
  canvas.height = Math.round(height);
  const context = canvas.getContext('2d');
  if (!context) throw new Error('The browser gives no canvas to draw on');
  context.imageSmoothingQuality = 'high';
  draw(context);
  return canvas;
}

export function applyEdit(image: HTMLCanvasElement, edit: ImageEdit): HTMLCanvasElement {
  const { width, height } = image;
  if ('crop' in edit) {
    const { originX, originY, ...size } = edit.crop;
    return paint(size.width, size.height, (context) =>
      context.drawImage(image, -originX, -originY),
    );
  }
  if ('resize' in edit) {
    const { resize } = edit;
    const scale = 'width' in resize ? resize.width / width : resize.height / height;
    return paint(width * scale, height * scale, (context) =>
      context.drawImage(image, 0, 0, context.canvas.width, context.canvas.height),
    );
  }
  const liesDown = edit.rotate !== 180;
  return paint(liesDown ? height : width, liesDown ? width : height, (context) => {
    context.translate(context.canvas.width / 2, context.canvas.height / 2);
    context.rotate((edit.rotate * Math.PI) / 180);
    context.drawImage(image, -width / 2, -height / 2);
  });
}

export const toJpeg = (canvas: HTMLCanvasElement, quality: number) =>
  new Promise<Blob>((resolve, reject) => {
    const { width, height } = canvas;
    canvas.toBlob(
      (jpeg) => {
        if (jpeg) resolve(jpeg);
        else reject(new Error(`The browser can't store an image of ${width} by ${height}`));
      },
      'image/jpeg',
      quality,
    );
  });

export async function storeJpeg(canvas: HTMLCanvasElement, quality: number): Promise<EditedImage> {
  const { width, height } = canvas;
  return { uri: URL.createObjectURL(await toJpeg(canvas, quality)), width, height };
}
