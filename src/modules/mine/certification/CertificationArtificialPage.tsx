/*
 * Describes the form that requests a manual identity check. `formPage` runs it: `start` gives the
 * values, `opened` loads the choice lists ahead, and the fields and checks guard the input before
 * `send` passes it to `certify`. Choices are kept twice, as the number that is sent and as the
 * text that is shown. The two photos share one drawn field.
 */
import { isValidTel } from '#/core/format/validation';
import { CountryRegionHandler } from '#/kit/choices/CountryRegionHandler';
import { EnumActionHandler } from '#/kit/choices/EnumActionHandler';
import { formPage } from '#/kit/form/formPage';
import {
  CertificationMode,
  documentNumberProblem,
  plainDocumentNumber,
  realNameProblem,
  withNameDot,
} from '#/modules/mine/rules/certification';
import { CertificatePhotoField } from './certificatePhotos';
import { certify, ownPhoneNumber } from './certify';

/**
 * A function, so that each opening of the form gets fresh values and reads the phone number at
 * that time. The choices start as null, meaning nothing chosen yet.
 */
const start = () => ({
  name: '',
  documentType: null as number | null,
  documentTypeText: '',
  idCard: '',
  birthday: '',
  gender: null as number | null,
  genderText: '',
  countryRegion: '',
  phoneNumber: ownPhoneNumber(),
  front: '',
  back: '',
});

/**
 * Returns a loader instead of loading at once, so no request goes out when the module is imported.
 * The same loader serves the early load in `opened` and the options of the picker.
 */
const membersOf = (name: string) => () =>
  EnumActionHandler.getTypeEnum(`Ruzazuz.VOZ.AbpExtend.Identity.${name}`, {
    scope: 'host',
    shouldRemove: true,
  });
const genders = membersOf('GenderEnum');
const documentTypes = membersOf('DocumentTypeEnum');

/** Asks the platform's staff to check any kind of document. */
export default formPage<ReturnType<typeof start>, {}, 'sent'>({
  title: '申请人工审核',
  start,
  // A list that fails here is asked for again by its picker.
  opened: () => Promise.allSettled([genders(), documentTypes(), CountryRegionHandler.getCountryRegion()]),
  noticeKind: 'toast',
  fields: [
    {
      kind: 'text',
      label: '真实姓名',
      key: 'name',
      hint: '请输入本人身份证上的姓名',
      clean: withNameDot,
      must: '请输入姓名',
      // The name's rule depends on the document type, which stands further down the form, so
      // `documentType` can still be null here.
      check: ({ name, documentType }) => realNameProblem(name, documentType),
    },
    {
      kind: 'choice',
      label: '证件类型',
      key: 'documentType',
      textKey: 'documentTypeText',
      options: documentTypes,
      ask: '证件类型',
      hint: '请选择证件类型',
      must: '请选择证件类型',
    },
    {
      kind: 'text',
      label: '证件号码',
      key: 'idCard',
      hint: '请输入本人身份证号码',
      clean: plainDocumentNumber,
      must: '请输入身份证号码',
      // Judged together with the document type, because a number that fits one kind of document
      // may not fit another.
      check: ({ idCard, documentType }) => documentNumberProblem(idCard, documentType),
    },
    { kind: 'date', label: '生日', key: 'birthday', hint: '选择生日', must: '请选择生日' },
    {
      kind: 'choice',
      label: '性别',
      key: 'gender',
      textKey: 'genderText',
      options: genders,
      ask: '性别',
      hint: '选择性别',
      must: '请选择性别',
    },
    {
      kind: 'picked',
      label: '国家',
      key: 'countryRegion',
      hint: '选择国家/地区',
      must: '请选择国家/地区',
      // Returns the values to change, not the bare choice. Closing the picker without a choice
      // yields undefined, so an earlier country is not overwritten with an empty one.
      async pick() {
        const countryRegion = await CountryRegionHandler.showCountryRegionPicker();
        return countryRegion ? { countryRegion } : undefined;
      },
    },
    { kind: 'shown', label: '手机号', key: 'phoneNumber', hint: '-' },
    {
      kind: 'own',
      label: '证件照片',
      key: 'front',
      // The field is registered under `front`, but it draws both photos. It therefore uses
      // `values` and `change`, which reach the whole form, and each photo updates just its own
      // key.
      draw: ({ values, change }) => (
        <div className="bg-white p-15">
          <div className="grid grid-cols-2 gap-15">
            <CertificatePhotoField
              hint="手持证件合影"
              value={values.front}
              onChange={front => change({ front })}
            />
            <CertificatePhotoField
              hint="证件内容页"
              value={values.back}
              onChange={back => change({ back })}
            />
          </div>
          <p className="mt-12 text-13 text-faint">
            1.请上传两张照片，一张为本人手持证件内容页面的合影，另一张为证件原件的内容页面照。
            <br />
            2.请确保您上传照片的五官、证件内容均清晰可见
          </p>
        </div>
      ),
    },
  ],
  checks: [
    ({ phoneNumber }) => !phoneNumber && '请输入手机号码',
    ({ phoneNumber }) => !isValidTel(phoneNumber ?? '') && '请输入正确的手机号码',
    ({ front, back }) => !front && !back && '请上传身份证照片',
  ],
  isRepeatable: true,
  // The `!` on document type and gender only quiets the type checker. It relies on the `must` of
  // those two fields to keep null from getting this far, so they have to stay required.
  async send({ values }) {
    const isTaken = await certify({
      name: values.name.trim(),
      certificationMode: CertificationMode.manual,
      countryRegion: values.countryRegion,
      documentType: values.documentType!,
      idCard: values.idCard.trim(),
      phoneNumber: values.phoneNumber,
      birthday: values.birthday,
      gender: values.gender!,
      certificateFrontImage: values.front,
      certificateBackImage: values.back,
    });
    // Anything but 'sent' means the request was not taken, so a falsy answer from `certify`
    // becomes undefined.
    return isTaken ? 'sent' : undefined;
  },
  done: '上传成功',
});
