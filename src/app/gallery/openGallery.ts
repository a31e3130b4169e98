import { push, reset } from '#/stack';
import { GalleryPage, pages } from './GalleryPage';

void reset(GalleryPage, {});
const name = new URLSearchParams(location.search).get('gallery');
const entry = Object.entries(pages).find(([key]) => key === name);
if (entry) setTimeout(() => push(entry[1][1], {}));
