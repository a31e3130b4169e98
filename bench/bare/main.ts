// The smallest page that React can show. The app's start is compared with it.
import { createElement } from 'react';
import { createRoot } from 'react-dom/client';

createRoot(document.getElementById('app')!).render(createElement('h1', null, '你好'));
