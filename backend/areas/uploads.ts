import { randomUUID } from 'node:crypto';
import { readBody, refuse, text } from '../answers';
import type { Area } from '../world';

/** Files go to a store of their own, with a form that the API has signed before. */
export const uploads: Area = (api, { sessions, uploads: files }) => {
  api.on('POST', ['/api/vyo/v2/media', '/api/coaching/v1/student/media'], async (c) => {
    sessions.accountOf(c);
    const { file_name } = await readBody(c, { file_name: text });
    const key = `uploads/${randomUUID()}/${file_name.replace(/[^\w.-]+/g, '_')}`;
    files.set(key, null);
    const url = new URL('/files/', c.req.url).href;
    return c.json({ s3_key: key, presigned_post: { url, fields: { key, policy: 'signed' } } });
  });

  api.post('/files/', async (c) => {
    const form = await c.req.formData();
    const key = String(form.get('key'));
    const file = form.get('file');
    if (!files.has(key)) return refuse(403, 'policy_invalid', 'This upload was not signed.');
    if (!(file instanceof File)) return refuse(400, 'file_missing', 'The form holds no file.');
    files.set(key, file);
    return c.body(null, 204);
  });

  api.get('/files/uploads/*', (c) => {
    const file = files.get(decodeURIComponent(c.req.path).slice('/files/'.length));
    if (!file) return refuse(404, 'file_not_found', 'There is no such file.');
    return c.body(file.stream(), 200, {
      'content-type': file.type || 'application/octet-stream',
      'content-length': String(file.size),
    });
  });
};
