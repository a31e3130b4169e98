/*
 * Takes uploads into memory and serves them again by name. Uploads pass through `keep`, which
 * stores the file under a random name, and reads pass through `answer`, which tries the store
 * first and then makes a sample if the name asks for one. The upload routes differ mainly in the
 * shape of their replies. The store starts empty at each call of `files`, so uploads don't survive
 * a restart.
 */
import { randomUUID } from 'node:crypto';
import { extname } from 'node:path';
import { type Api, type Call, Refusal } from '../Api';
import { daysAgo } from '../moments';
import { licenceReading } from '../organisations/organisations';

/**
 * Used for samples only. An uploaded file keeps the type it came with.
 */
const types: Record<string, string> = {
  '.svg': 'image/svg+xml',
  '.pdf': 'application/pdf',
  '.html': 'text/html; charset=utf-8',
  '.txt': 'text/plain; charset=utf-8',
};

/**
 * Pictures and files. Each module has its own paths, and all use one store. Files named "sample-…" need no upload:
 * `sample-轴承.svg` is a picture with that word, and `sample-….pdf`, `.html` and `.txt` are small documents.
 */
export function files(api: Api) {
  const stored = new Map<string, File>();

  /** Stores the file of an upload, whatever its field is called. */
  function keep({ body }: Call) {
    // The first file among the body's values is taken, so one request stores one file.
    const file = Object.values(body).find(value => value instanceof File);
    if (!file) throw new Refusal(400, '请选择文件');
    // The random part keeps two uploads with the same file name apart, and the extension is all
    // that remains of the old name.
    const name = `${randomUUID()}${extname(file.name)}`;
    stored.set(name, file);
    return { name, file };
  }

  function answer(name = '') {
    // A stored file wins over a sample. A missing name becomes an empty one, matches neither and
    // ends in the 404.
    const file = stored.get(name) ?? (name.startsWith('sample-') && sample(name));
    if (!file) throw new Refusal(404, '文件不存在');
    return new Response(file, { headers: { 'content-type': file.type || 'application/octet-stream' } });
  }

  for (const path of [
    '/api/file/upload-picture',
    ...['crm', 'oms', 'wms', 'mes', 'iot'].flatMap(family => [
      `/api/${family}-blob/upload-picture`,
      `/api/${family}-blob/upload-file`,
    ]),
  ])
    api.post(path, call => ({ name: keep(call).name }));

  api.post('/api/application/picture-upload', call => [keep(call).name], 'host');

  // An avatar is kept under the id of its user.
  api.post(
    '/api/account/profile-picture/',
    call => void stored.set(call.session.userId, keep(call).file),
    'host',
  );

  // The reply holds both names: the original for display, and the stored one, which is needed to
  // fetch the file again.
  api.post('/api/user-work/attachment/upload', call => {
    const { name, file } = keep(call);
    return { orgName: file.name, name };
  });

  api.post('/api/approval/upload-attachment', call => {
    const { name, file } = keep(call);
    // The size goes out as text, and `blobName` carries the stored name.
    const { name: fileName, size, type: miMeType } = file;
    return {
      flag: true,
      message: null,
      file: { content: null, fileName, blobName: name, size: `${size}`, miMeType },
    };
  });

  // The reading is given the original file name, not the content or the random name, so the name
  // of the upload decides what comes back.
  api.post('/api/ocr/upload-businessbicense', call => {
    const { name, file } = keep(call);
    return { imageId: name, thumbId: name, ...licenceReading(file.name) };
  });

  // An <img> sends no token.
  for (const path of [
    '/api/application/get-picture-file',
    '/api/account/profile-picture-file',
    '/api/file/get-employee-img',
    '/api/file/get-picture',
    '/api/pdc-common/get-file',
    ...['crm', 'oms', 'wms', 'mes', 'iot'].map(family => `/api/${family}-blob/get-picture`),
  ])
    api.get(`${path}/:name`, ({ params }) => answer(params.name), 'anonymous');

  for (const path of ['/api/wms-blob/get-file', '/api/mes-blob/get-file', '/api/file/get-resume-file'])
    api.get(`${path}/:name`, ({ params }) => answer(params.name));
  api.get('/api/user-work/attachment/get-by-name', ({ query }) => answer(query.filename));
  // Although this is a POST, the name is taken from the query, not from the body.
  api.post('/api/approval/get-attachment/', ({ query }) => answer(query.fileName));
}

const tints = ['#dbe6ff', '#d9f5ec', '#fff0d6', '#ffe1ee', '#e8e3ff'];

/** Makes a sample file that shows its own name. */
export function sample(name: string) {
  const type = extname(name);
  // "sample-轴承.svg" leaves 轴承. Without an extension the end would be -0, and slice would return
  // nothing; `|| undefined` makes it run to the end of the name instead.
  const text = name.slice('sample-'.length, -type.length || undefined);
  // An extension that isn't in `types` leaves the file without a type, and `answer` then sends it
  // as a byte stream.
  return new File([contentOf(type, text)], name, { type: types[type] });
}

function contentOf(type: string, text: string) {
  // The length of the text picks the tint: 轴承 has two characters and gets the third colour. The
  // signs "<" and "&" are removed because they would break the XML.
  if (type === '.svg')
    return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 300" width="400" height="300">
      <rect width="400" height="300" fill="${tints[text.length % tints.length]}"/>
      <text x="200" y="165" text-anchor="middle" font-size="40" fill="#456">${text.replace(/[<&]/g, '')}</text></svg>`;
  // The document shows a fixed text, whatever the file is called. The stream states a length of
  // 52, and the blanks after ET fill it up to that, so a changed text must keep the count or
  // change the number.
  if (type === '.pdf')
    return `%PDF-1.4
1 0 obj<</Type/Catalog/Pages 2 0 R>>endobj
2 0 obj<</Type/Pages/Kids[3 0 R]/Count 1>>endobj
3 0 obj<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F 5 0 R>>>>>>endobj
4 0 obj<</Length 52>>stream
BT /F 24 Tf 72 740 Td (vuda demo document) Tj ET    
endstream endobj
5 0 obj<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>endobj
trailer<</Root 1 0 R>>`;
  // All other types, known or not, get two lines of text: the name and the current time.
  return `${text}\n${daysAgo(0)}`;
}
