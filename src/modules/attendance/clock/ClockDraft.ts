import { refusal } from '#/core/http/CallFailed';
import { Store } from '#/core/Store';
import { takePhoto } from '#/kit/files/choosePicture';
import { Uploads } from '#/kit/files/Uploads';
import { type Clocker, uploadClockPhoto } from '#/modules/attendance/requests';
import { addressOfPlace } from './rules/clockRequest';
import type { Whereabouts } from './Whereabouts';

interface DraftState {
  remark: string;
  /** The photo once it has arrived, with the server's name for it. */
  photo?: { file: File; name: string };
}

/** The remark and the photo of one clock-in. They stay here until the server has accepted it. */
export class ClockDraft extends Store<DraftState> {
  readonly uploads = new Uploads();
  private clockIn?: string;

  constructor(
    private readonly clocker: Clocker,
    private readonly here: Whereabouts,
  ) {
    super({ remark: '' });
  }

  /** Takes a photo, stamps it with time and address, and begins to upload it. */
  takePhoto = async () => {
    const file = await takePhoto(() => {
      const { place } = this.here.state;
      return place ? addressOfPlace(place) : '';
    });
    if (!file) return;
    this.removePhoto();
    this.uploads.start({ field: 'photo', what: '图片' }, file, async options => {
      const { name } = await uploadClockPhoto(this.clocker, file, options);
      if (!name) throw refusal('图片上传失败，请重试');
      if (!options.signal.aborted) this.set({ photo: { file, name } });
    });
  };

  removePhoto = () => {
    this.uploads.drop(() => true);
    this.set({ photo: undefined });
  };

  /** Empties it, unless it was begun for the same clock-in. */
  beginFor(clockIn: string) {
    if (this.clockIn !== clockIn) this.clear();
    this.clockIn = clockIn;
  }

  clear() {
    this.removePhoto();
    this.set({ remark: '' });
  }

  /** In the form in which it is sent with a late or early clock-in. */
  get excuse() {
    return { remark: this.state.remark, photo: this.state.photo?.name };
  }
}
