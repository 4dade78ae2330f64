import { appendFile } from './filePart';
import type { LocalFile } from './localFile';
import { networkFailure } from './transport';

export type FormRequest = {
  url: string;
  headers: Record<string, string>;
  fields: Record<string, string>;
  /** Sent after the fields, as the part "file". */
  file: LocalFile;
  onProgress?: (sentBytes: number, totalBytes: number) => void;
};

export type FormTransfer = {
  response: Promise<{ status: number; body: string }>;
  abort: () => void;
};

/** A connection can die without a word. A slow one may be silent while its last bytes go out. */
export const SILENCE_LIMIT_MS = 120_000;

export function abortError(): Error {
  const error = new Error('Aborted');
  error.name = 'AbortError';
  return error;
}

async function buildForm({ fields, file }: FormRequest): Promise<FormData> {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) form.append(name, value);
  await appendFile(form, 'file', file);
  return form;
}

/** Posts a multipart form with a local file. Fails with `networkFailure` or `abortError`. */
export function sendForm(request: FormRequest): FormTransfer {
  const { url, headers, onProgress } = request;
  const xhr = new XMLHttpRequest();
  let isAborted = false;
  let silence: ReturnType<typeof setTimeout>;

  const response = new Promise<{ status: number; body: string }>((resolve, reject) => {
    xhr.onload = () => resolve({ status: xhr.status, body: xhr.responseText });
    xhr.onerror = () => reject(networkFailure());
    xhr.onabort = () => reject(abortError());
    const waitForSign = () => {
      clearTimeout(silence);
      silence = setTimeout(() => {
        reject(networkFailure());
        xhr.abort();
      }, SILENCE_LIMIT_MS);
    };
    xhr.upload.onprogress = ({ lengthComputable, loaded, total }) => {
      waitForSign();
      if (lengthComputable) onProgress?.(loaded, total);
    };
    buildForm(request)
      .then((form) => {
        if (isAborted) throw abortError();
        xhr.open('POST', url);
        xhr.withCredentials = false;
        for (const [name, value] of Object.entries(headers)) xhr.setRequestHeader(name, value);
        xhr.send(form);
        waitForSign();
      })
      .catch((error) => reject(isAborted ? abortError() : networkFailure(error)));
  });

  const stopWaiting = () => clearTimeout(silence);
  response.then(stopWaiting, stopWaiting);

  return {
    response,
    abort: () => {
      isAborted = true;
      xhr.abort();
    },
  };
}
