import '#/core/olderBrowsers';
import { start } from '#/app/start';

// A script in `index.html` listens to these events, and tells the user if the start has failed.
start().then(
  () => dispatchEvent(new Event('started')),
  error => {
    console.error(error);
    dispatchEvent(new Event('startFailed'));
  },
);
