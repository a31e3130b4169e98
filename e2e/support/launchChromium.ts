import { execFileSync } from 'node:child_process';
import { existsSync, mkdtempSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { homedir, tmpdir } from 'node:os';
import { delimiter, join } from 'node:path';
import { brotliDecompressSync } from 'node:zlib';
import { chromium } from 'playwright-core';

const PACKAGE = 'node_modules/@sparticuz/chromium';

/**
 * Starts the browser that CHROMIUM names. Without that: on Linux the one from npm, elsewhere Chrome or Edge.
 * The one from npm sees only its own fonts, which are the same on every machine. They have no Chinese letters.
 * With `FONTS=machine` it also sees the machine's fonts, and pictures show these letters.
 */
export function launchChromium(args?: string[]) {
  const { CHROMIUM, FONTS, LD_LIBRARY_PATH } = process.env;
  const env: NodeJS.ProcessEnv = {
    ...process.env,
    // Otherwise Chromium adds this while other threads read the environment, and sometimes crashes.
    FC_FONTATIONS: '1',
    // Many containers have no locale. Without one, Chromium saves no file under a Chinese name.
    LC_ALL: 'C.UTF-8',
  };
  if (CHROMIUM || process.platform !== 'linux' || process.arch !== 'x64')
    return chromium.launch({ executablePath: CHROMIUM || installedBrowser(), args, env });
  const folder = unpackedBrowser();
  env.FONTCONFIG_FILE = join(folder, FONTS === 'machine' ? 'machine-fonts.conf' : 'own-fonts.conf');
  env.LD_LIBRARY_PATH = [join(folder, 'lib'), LD_LIBRARY_PATH].filter(Boolean).join(delimiter);
  return chromium.launch({ executablePath: join(folder, 'chromium'), args, env });
}

function installedBrowser() {
  const { PATH = '', PROGRAMFILES, 'PROGRAMFILES(X86)': programFiles32, LOCALAPPDATA } = process.env;
  const within = (folders: (string | undefined)[], files: string[]) =>
    files.flatMap(file => folders.flatMap(folder => (folder ? join(folder, file) : [])));
  const found = [
    ...within(
      ['/Applications', join(homedir(), 'Applications')],
      ['Google Chrome', 'Microsoft Edge', 'Chromium'].map(name => `${name}.app/Contents/MacOS/${name}`),
    ),
    ...within(
      [PROGRAMFILES, programFiles32, LOCALAPPDATA],
      ['Google/Chrome/Application/chrome.exe', 'Microsoft/Edge/Application/msedge.exe'],
    ),
    ...within(PATH.split(delimiter), ['chromium', 'chromium-browser', 'google-chrome', 'microsoft-edge']),
  ].find(existsSync);
  if (!found) throw new Error('No Chrome or Edge was found. Install one, or set CHROMIUM to where it is.');
  return found;
}

/** Many tests start at the same moment. Each unpacks into a folder of its own; the first that is done is kept. */
function unpackedBrowser() {
  const { version } = JSON.parse(readFileSync(`${PACKAGE}/package.json`, 'utf8'));
  const folder = join(tmpdir(), `vuda-browser-${version}-${process.getuid!()}`);
  if (existsSync(folder)) return folder;
  const draft = mkdtempSync(`${folder}-`);
  const unpacked = (name: string) => brotliDecompressSync(readFileSync(`${PACKAGE}/bin/${name}.br`));
  try {
    writeFileSync(join(draft, 'chromium'), unpacked('chromium'), { mode: 0o755 });
    for (const name of ['al2023.tar', 'swiftshader.tar', 'fonts.tar'])
      execFileSync('tar', ['-x', '--no-same-owner', '-C', draft], { input: unpacked(name) });
    const fonts = `<dir>${folder}/fonts</dir><cachedir>${folder}/cache</cachedir>`;
    writeFileSync(join(draft, 'own-fonts.conf'), `<fontconfig>${fonts}</fontconfig>`);
    const machineFonts = '<include ignore_missing="yes">/etc/fonts/fonts.conf</include>';
    writeFileSync(join(draft, 'machine-fonts.conf'), `<fontconfig>${fonts}${machineFonts}</fontconfig>`);
    renameSync(draft, folder);
  } catch (error) {
    rmSync(draft, { recursive: true, force: true });
    if (!existsSync(folder)) throw error;
  }
  return folder;
}
