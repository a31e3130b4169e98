import { showError } from '#/core/http/handleError';
import type { Progress } from '#/core/http/transport';
import { Store } from '#/core/Store';

export interface SendOptions {
  signal: AbortSignal;
  onProgress: Progress;
}

type Send = (options: SendOptions) => Promise<void>;

/** A file that is being uploaded. It stays in the list until the upload succeeds or the user deletes it. */
export interface Upload {
  id: number;
  /** The field that it belongs to. `what` is the word for the file in messages. */
  field: string;
  what: '图片' | '附件';
  file: File;
  /** From 0 to 1. */
  done: number;
  hasFailed: boolean;
  retry(): void;
}

/** The files of one page that have not arrived yet. */
export class Uploads extends Store<{ all: readonly Upload[] }> {
  private static count = 0;
  private readonly running = new Map<number, AbortController>();

  constructor() {
    super({ all: [] });
  }

  get isRunning() {
    return this.state.all.some(({ hasFailed }) => !hasFailed);
  }

  /** Says why the form can't be sent yet: a file is still uploading or has failed. */
  get problem(): string | undefined {
    const { all } = this.state;
    const open = all.find(({ hasFailed }) => !hasFailed) ?? all[0];
    if (!open) return undefined;
    return open.hasFailed ? `${open.what}上传失败，请重试或删除` : `${open.what}上传中，请稍候`;
  }

  /** Uploads a file. Several uploads can run at the same time, and a failed one can be repeated. */
  start({ field, what }: Pick<Upload, 'field' | 'what'>, file: File, send: Send) {
    const id = ++Uploads.count;
    const retry = () => void this.run(id, send);
    this.set({ all: [...this.state.all, { id, field, what, file, done: 0, hasFailed: false, retry }] });
    retry();
  }

  /** Removes uploads, running or failed. */
  drop(isGone: (upload: Upload) => boolean) {
    for (const { id } of this.state.all.filter(isGone)) this.running.get(id)?.abort();
    this.set({ all: this.state.all.filter(upload => !isGone(upload)) });
  }

  private async run(id: number, send: Send) {
    if (this.running.has(id)) return; // a second tap
    const work = new AbortController();
    this.running.set(id, work);
    this.change(id, { done: 0, hasFailed: false });
    try {
      await send({
        signal: work.signal,
        onProgress: ({ done, total }) => this.change(id, { done: total ? done / total : 0 }),
      });
      this.running.delete(id);
      this.drop(upload => upload.id === id);
    } catch (error) {
      this.running.delete(id);
      if (work.signal.aborted) return;
      this.change(id, { hasFailed: true });
      showError(error);
    }
  }

  private change(id: number, changes: Partial<Upload>) {
    this.set({ all: this.state.all.map(one => (one.id === id ? { ...one, ...changes } : one)) });
  }
}
