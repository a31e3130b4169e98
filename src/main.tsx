import '#/core/olderBrowsers';
import { start } from '#/app/start';

void start();
