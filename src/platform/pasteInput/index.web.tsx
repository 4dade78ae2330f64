import type { ClipboardEvent } from 'react';
import { files } from '@/platform/files';
import { STUDENT_FOLDER } from '@/platform/files/studentFiles';
import type { PasteInputComponent } from './types';

async function store(image: File, index: number): Promise<string> {
  const extension = image.type.replace(/^image\/|\+.*$/g, '');
  files.makeDirectory(STUDENT_FOLDER);
  const uri = files.addressIn(STUDENT_FOLDER, `pasted-${Date.now()}-${index}.${extension}`);
  files.writeBytes(uri, new Uint8Array(await image.arrayBuffer()));
  return uri;
}

export const PasteInput: PasteInputComponent = ({ onPasteImages, children }) => {
  const onPaste = (event: ClipboardEvent) => {
    const { clipboardData } = event;
    // Text processors put a picture of the copied text beside it.
    if (clipboardData.getData('text/plain')) return;
    const images = [...clipboardData.files].filter(({ type }) => type.startsWith('image/'));
    if (images.length === 0) return;
    event.preventDefault();
    Promise.all(images.map(store)).then(onPasteImages);
  };
  return (
    <div className="contents" onPaste={onPaste}>
      {children}
    </div>
  );
};
