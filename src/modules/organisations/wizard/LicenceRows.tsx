import { useState } from 'react';
import { showDate } from '#/core/format/dates';
import { type Field, Fields } from '#/kit/detail/Fields';
import { choosePicture } from '#/kit/files/choosePicture';
import { ImageOneUploadWidget } from '#/kit/files/ImageOneUploadWidget';
import { licenceStore } from '#/kit/files/pictureStores';
import { type OrganisationDraft, readLicence } from '#/modules/organisations/rules/draft';
import { useObjectUrl } from '#/ui/pictures/useObjectUrl';

type Licence = OrganisationDraft['licence'];

const FIXED_TERM = 1;

const facts: Field<NonNullable<Licence>>[] = [
  ['统一社会代码', 'registrationNumber'],
  ['登记名称', 'name'],
  ['法人姓名', 'legalRepresentative'],
  ['注册地址', 'address'],
  ['所在地区', ({ area }) => area?.cityId],
  ['期限类型', ({ termType }) => ['长期', '固定有效期'][termType ?? -1]],
];
const term: typeof facts = [
  ['开始日期', ({ termDate }) => showDate(termDate?.termStartDate) ?? '--'],
  ['结束日期', ({ termDate }) => showDate(termDate?.termEndDate) ?? '--'],
];

/** The picture of a business licence, and what the server has read from it. */
export function LicenceRows({ value, onChange }: { value: Licence; onChange(licence: Licence): void }) {
  // The picture is shown from memory. If it were fetched from the server, the browser could keep it in its cache.
  const [picture, setPicture] = useState<File>();
  const url = useObjectUrl(picture);

  async function take() {
    const taken = await choosePicture({ max: Number.POSITIVE_INFINITY });
    setPicture(taken);
    return taken;
  }

  return (
    <>
      <ImageOneUploadWidget
        hint="点击上传营业执照图片"
        width={300}
        height={190}
        store={{ ...licenceStore, urlOf: () => url ?? '' }}
        take={take}
        value={value?.imageId}
        onChange={() => {}} // `onOcr` is told of each change too
        onOcr={reply => onChange(reply.imageId ? readLicence(reply) : null)}
      />
      <div className="bg-white pt-10">
        <Fields
          bare
          of={value}
          missing=""
          fields={value?.termType === FIXED_TERM ? [...facts, ...term] : facts}
        />
      </div>
    </>
  );
}
