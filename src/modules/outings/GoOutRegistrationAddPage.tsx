import { localIso, showDate } from '#/core/format/dates';
import { XHttp } from '#/core/http/XHttp';
import { notice } from '#/core/notices';
import { signedInUser } from '#/core/session/signedInUser';
import { words } from '#/core/words';
import { getMasterOrgAndDepartment, showDepartment } from '#/kit/choices/departments';
import { pickOne } from '#/kit/choices/pickOne';
import { ImageUploadWidget, namesOf } from '#/kit/files/ImageUploadWidget';
import type { FormField } from '#/kit/form/fields';
import { formPage } from '#/kit/form/formPage';
import { busyHere } from '#/kit/load/busyHere';
import { SelectApprovalPage } from '#/modules/approvals';
import { push } from '#/stack';
import { outingPhotos } from './outingPhotos';
import { PlaceItem } from './PlaceItem';
import { loadOutingTypes } from './requests';
import {
  defaultOutingType,
  type OutingValues,
  withApproval,
  withOutingDepartment,
  withOutingType,
} from './rules/registration';

export const outingFields: readonly FormField<OutingValues>[] = [
  { kind: 'shown', label: '外出人', key: 'userName', must: '请选择外出人', hint: '请选择外出人' },
  {
    kind: 'picked',
    label: '所属部门',
    key: 'organizationUnitName',
    must: '请选择所属部门',
    hint: '请选择所属部门',
    async pick({ userId, organizationUnitId: id = null, ...loaded }) {
      const departments =
        loaded.departments ?? (await busyHere(getMasterOrgAndDepartment(userId ?? '')))?.departments;
      if (departments?.length === 0) return void notice.info('暂无可选部门');
      const chosen = departments && (await showDepartment(departments, { id }));
      return chosen && withOutingDepartment(chosen);
    },
  },
  {
    kind: 'picked',
    label: '外出类型',
    key: 'typeName',
    must: '请选择外出类型',
    hint: '请选择外出类型',
    async pick({ type, correlationType, ...loaded }) {
      const types = loaded.types ?? (await busyHere(loadOutingTypes()));
      if (types?.length === 0) return void notice.info('暂无可选外出类型');
      const chosen = await pickOne(
        '请选择外出类型',
        types,
        ({ name }) => name ?? '',
        ({ id }) => id === type,
      );
      return chosen && withOutingType(chosen, correlationType);
    },
  },
  { kind: 'shown', label: '外出日期', hasStar: true, text: ({ goOutDate }) => showDate(goOutDate) },
  {
    kind: 'picked',
    label: '关联业务',
    key: 'correlationName',
    must: ({ correlationType }) => correlationType !== 0 && '请选择关联业务',
    hint: '请选择关联业务',
    async pick({ type, correlationType }) {
      if (!type) return void notice.info('请选择外出类型'); // it says which approvals can be chosen
      const approval = await push(SelectApprovalPage, { correlationType });
      return approval && withApproval(approval);
    },
  },
  {
    kind: 'text',
    label: '外出描述',
    key: 'describe',
    must: '请输入外出描述',
    hint: '请输入外出描述',
    limit: 1000,
  },
  {
    kind: 'own',
    label: '图片',
    key: 'goOutRegistrationImages',
    must: ({ needsPicture }) => needsPicture && '请上传图片',
    draw: ({ title, required, value, onChange, values }) => (
      <ImageUploadWidget
        title={title}
        required={required}
        store={outingPhotos}
        allowGallery={false}
        address={values.address ?? ''}
        value={value.map(({ imageUrl }) => imageUrl).join()}
        onChange={names => onChange(namesOf(names).map(imageUrl => ({ imageUrl })))}
      />
    ),
  },
  {
    kind: 'own',
    label: '外出地点',
    key: 'address',
    must: '请选择外出地点',
    draw: ({ value, fill }) => <PlaceItem address={value} onFound={fill} />,
  },
];

/** What is sent although no row has it. */
export const outingSends = words(
  'userId userName organizationUnitId type goOutDate correlationType correlationId instanceId longitude latitude',
);

export default formPage<OutingValues, {}, 'refresh'>({
  title: '新建外出登记',
  start: () => ({
    ...signedInUser(),
    goOutDate: localIso(new Date()),
    correlationType: 0,
    describe: '',
    goOutRegistrationImages: [],
    needsPicture: false,
  }),
  defaults: [
    async (_values, _args, signal) => {
      const types = await loadOutingTypes(signal);
      return { types, ...withOutingType(defaultOutingType(types)) };
    },
    async ({ userId }, _args, signal) => {
      if (!userId) return {};
      const { departments, master } = await getMasterOrgAndDepartment(userId, signal);
      return { departments, ...withOutingDepartment(master) };
    },
  ],

  fields: outingFields,
  sends: outingSends,

  async send({ body }) {
    await XHttp.postJson('/api/gooutregistration/create', body);
    return 'refresh';
  },
  done: '提交成功',
});
