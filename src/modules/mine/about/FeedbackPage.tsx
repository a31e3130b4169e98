/*
 * Builds the feedback form from a `formPage` description. The form holds the text and the picked
 * pictures as its values; the screenshot field is drawn by `Screenshots`, which reports a new
 * array on each change instead of altering the old one. On sending, the values become one upload
 * together with the app version.
 */
import { settings } from '#/core/config/settings';
import { XHttp } from '#/core/http/XHttp';
import { notice } from '#/core/notices';
import { PictureTile } from '#/kit/files/PictureTile';
import { FileThumbnail } from '#/kit/files/Thumbnail';
import { formPage } from '#/kit/form/formPage';
import { dial } from '#/phone/links';
import { appVersion } from '#/phone/packages';
import { pickPicture } from '#/phone/pictures';
import { FormRow } from '#/ui/form/FormRow';
import { PhoneIcon, PlusIcon } from '#/ui/icons';

/**
 * Compared with `description.length`, so nine characters are refused and ten pass. The texts of
 * the hint and the check repeat this number and have to change with it.
 */
const MIN_DESCRIPTION_CHARACTERS = 10;
const MAX_DESCRIPTION_CHARACTERS = 200;
/**
 * At four pictures the add button disappears, which is what enforces the limit. The field's label
 * names the number as well.
 */
const MAX_SCREENSHOTS = 4;

interface Feedback {
  description: string;
  screenshots: readonly File[];
}

/** Feedback goes to the address in the settings. Without one it is not sent, and the user is told so. */
export default formPage<Feedback, {}, 'sent'>({
  title: '意见反馈',
  start: () => ({ description: '', screenshots: [] }),
  fields: [
    {
      kind: 'text',
      label: '问题/意见描述',
      key: 'description',
      hint: '请填写10字以上的问题描述，以便我们更好地帮助您解决问题',
      limit: MAX_DESCRIPTION_CHARACTERS,
    },
    {
      kind: 'own',
      label: '上传问题截图，最多4张（选填）',
      key: 'screenshots',
      // The support phones are no value of the form. They are drawn within this field so that they
      // stand below the screenshots.
      draw: ({ title, value, onChange }) => (
        <>
          <Screenshots title={title} value={value} onChange={onChange} />
          <SupportPhones />
        </>
      ),
    },
  ],
  checks: [
    ({ description }) => !description && '请输入问题描述',
    ({ description }) => description.length < MIN_DESCRIPTION_CHARACTERS && '问题描述至少10个字',
  ],
  async send({ values: { description, screenshots } }) {
    // `void` discards what the notice returns, so the result is undefined and not 'sent'.
    if (!settings.feedback) return void notice.error('暂未开通在线反馈，请电话联系我们');
    // Gives each file a field name of its own, counted from 1: two pictures go out as
    // `screenshot1` and `screenshot2`. With no pictures the object is empty and adds nothing to
    // the upload.
    const pictures = Object.fromEntries(screenshots.map((file, index) => [`screenshot${index + 1}`, file]));
    await XHttp.upload(
      settings.feedback,
      { description, appVersion: await appVersion(), ...pictures },
      { scope: 'host' },
    );
    return 'sent';
  },
  isRepeatable: true,
  done: '提交成功',
});

interface ScreenshotsProps {
  title: string;
  value: readonly File[];
  onChange(pictures: readonly File[]): void;
}

/**
 * Deleting compares the `File` objects themselves, not positions or names, so two pictures with
 * the same file name stay distinct.
 */
function Screenshots({ title, value, onChange }: ScreenshotsProps) {
  // When no picture comes back, `onChange` is not called and the list stays as it was.
  async function add() {
    const picture = await pickPicture();
    if (picture) onChange([...value, picture]);
  }

  return (
    <FormRow title={title}>
      <div className="grid grid-cols-5 gap-10 py-4">
        {value.map((picture, index) => (
          <div key={index} className="aspect-square">
            <PictureTile onDelete={() => onChange(value.filter(other => other !== picture))}>
              <FileThumbnail file={picture} />
            </PictureTile>
          </div>
        ))}
        {value.length < MAX_SCREENSHOTS && (
          <button
            aria-label="添加截图"
            className="pressable grid aspect-square place-items-center rounded-8 bg-page text-faint"
            onClick={add}
          >
            <PlusIcon className="size-24" />
          </button>
        )}
      </div>
    </FormRow>
  );
}

const SupportPhones = () => (
  <div className="mt-10">
    <FormRow title="联系我们">
      {settings.supportPhones.map(number => (
        <button
          key={number}
          className="pressable flex h-44 items-center justify-between text-15"
          onClick={() => dial(number)}
        >
          {number}
          <PhoneIcon className="size-22 text-brand" />
        </button>
      ))}
    </FormRow>
  </div>
);
