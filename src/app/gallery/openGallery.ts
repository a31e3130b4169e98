import { push, reset } from '#/stack';
import { GalleryPage, samplePages } from './GalleryPage';

void reset(GalleryPage, {});
const name = new URLSearchParams(location.search).get('gallery');
const entry = Object.entries(samplePages).find(([key]) => key === name);
if (entry) setTimeout(() => push(entry[1][1], {}));
