/**
 * What only a native shell around the web view can do. The shell puts this object on the window before the app's
 * code runs, with the members that it supports. A browser has none of them: each facility then does what a browser
 * can, or says that it is missing.
 *
 * The shell must offer it only to the top window, and only at the app's own address. Embedded web pages could read the
 * remembered password with it. They talk with the app through `public/vuda-bridge.js`, which is served with the app
 * and which each of them must load.
 */
export interface Host {
  device?: { id: string; model: string; version: string };
  /** Leaves the screen, as the system's back button does on the first page of an app. */
  leave?(): void;
  /** System permissions that a web view does not ask for by itself. */
  rights?: {
    state(kind: 'phone' | 'storage'): Promise<'granted' | 'denied' | 'prompt'>;
    ask(kind: 'phone' | 'storage'): Promise<boolean>;
    /** Whether the phone's location service is on. */
    isLocationOn(): Promise<boolean>;
    openSettings(page: 'app' | 'wifi' | 'location'): Promise<void>;
  };
  /** Texts that the system keeps encrypted. */
  vault?: {
    get(name: string): Promise<string | null>;
    set(name: string, text: string): Promise<void>;
    remove(name: string): Promise<void>;
  };
  push?: {
    /** Answers the id under which the push service knows this phone. */
    register(options: object): Promise<string>;
    onOpened(listener: () => void): void;
    setBadge(count: number): void;
  };
  wifi?: {
    /** The network in use; null when the phone is on none. */
    connected(): Promise<{ ssid?: string; bssid?: string } | null>;
    /** What the last scan found; null when it may not be read. */
    scans(): Promise<{ ssid: string; bssid: string; level: number }[] | null>;
  };
  calls?: {
    /** Dials, and answers when the call is over. All three are texts of digits; the date is in milliseconds. */
    place(number: string): Promise<{ type: string; date: string; duration: string }>;
  };
  links?: {
    canOpen(url: string): Promise<boolean>;
    open(url: string): Promise<boolean>;
  };
  files?: {
    /** Opens the file in another app of the phone. */
    open(file: File): Promise<void>;
    cacheSize(): Promise<number>;
    clearCache(): Promise<void>;
  };
  /** Web views on Android can't speak by themselves. */
  speech?: {
    /** Ends when the text has been spoken or stopped. `rate` goes from 0 to 1; 0.5 is the usual speed. */
    speak(text: string, voice: { language: string; pitch: number; rate: number }): Promise<void>;
    stop(): void;
  };
  /** The shell's own map, if it has one. */
  maps?: { setKeys(keys: { android: string; ios: string }): Promise<void> };
  /** For updates on Android. The steps of an update are in `kit/update`. */
  packages?: {
    /** Of the running app: "1.4.2" or "1.4.2+37". */
    getAppVersion(): Promise<string | null>;
    getAndroidSdkVersion(): Promise<number | null>;
    /** Starts the system's download and answers at once. Without `success` the app downloads the file itself. */
    downloadFile(order: {
      url: string;
      filePath: string;
    }): Promise<{ success: boolean; downloadId?: number; expectedFileName?: string }>;
    /** `status` is 8 if the download has succeeded. */
    getDownloadProgress(of: { downloadId: number }): Promise<{ isCompleted: boolean; status: number }>;
    getDownloadFilePath(of: { downloadId: number }): Promise<string | null>;
    checkInstallPermission(): Promise<boolean>;
    /** Opens the system settings for this permission. The app checks it again when the user comes back. */
    requestInstallPermission(): Promise<unknown>;
    /** Hands the package to the system's installer. */
    installApk(file: { filePath: string }): Promise<{ success: boolean; error?: string }>;

    /** The app's own folder on the external storage, or else its folder for documents. */
    getOwnFolder(): Promise<string>;
    /** Makes missing folders, and replaces what the file held. */
    writeFile(path: string, content: Blob): Promise<void>;
    /** Null if there is no such file. */
    readFile(path: string): Promise<Blob | null>;
    deleteFile(path: string): Promise<void>;
  };
}

declare global {
  var vudaHost: Host | undefined;
}

export const host: Host = globalThis.vudaHost ?? {};
