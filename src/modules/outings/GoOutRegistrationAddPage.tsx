import { localIso, showDate } from '#/core/dates';
import { showError } from '#/core/handleError';
import { notice } from '#/core/notices';
import { signedInUser } from '#/core/signedInUser';
import { words } from '#/core/words';
import { XEvent } from '#/core/XEvent';
import { XHttp } from '#/core/XHttp';
import { getMasterOrgAndDepartment, showDepartment } from '#/kit/choices/departments';
import { pickOne } from '#/kit/choices/pickOne';
import { ImageUploadWidget, namesOf } from '#/kit/files/ImageUploadWidget';
import type { Form } from '#/kit/form/Form';
import type { FormField } from '#/kit/form/fields';
import { formPage } from '#/kit/form/formPage';
import { busyHere } from '#/kit/load/busyHere';
import { SelectApprovalPage } from '#/modules/approvals';
import { push } from '#/stack';
import { PlaceItem } from './PlaceItem';
import { photos } from './photos';
import { outingTypes } from './requests';
import { type Registration, startType, withDepartment, withType } from './rules/registration';

export const registrationFields: readonly FormField<Registration>[] = [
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
      const chosen = departments && (await showDepartment(departments, { id }));
      return chosen && withDepartment(chosen);
    },
  },
  {
    kind: 'picked',
    label: '外出类型',
    key: 'typeName',
    must: '请选择外出类型',
    hint: '请选择外出类型',
    async pick({ type, ...loaded }) {
      const types = loaded.types ?? (await busyHere(outingTypes()));
      if (types?.length === 0) return void notice.info('暂无可选外出类型');
      const chosen = await pickOne(
        '请选择外出类型',
        types,
        ({ name }) => name ?? '',
        ({ id }) => id === type,
      );
      return chosen && withType(chosen);
    },
  },
  { kind: 'shown', label: '外出日期', text: ({ goOutDate }) => showDate(goOutDate) },
  {
    kind: 'picked',
    label: '关联业务',
    key: 'correlationName',
    must: ({ correlationType }) => correlationType !== 0 && '请选择关联业务',
    hint: '请选择关联业务',
    pick: ({ correlationType }) => push(SelectApprovalPage, { correlationType }),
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
        store={photos}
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
export const registrationSends = [
  ...words('userId userName organizationUnitId type goOutDate correlationType correlationId instanceId'),
  ...words('longitude latitude'),
];

const GoOutRegistrationAddPage = formPage<Registration, {}, 'refresh'>({
  title: '新建外出登记',
  start: () => ({
    ...signedInUser(),
    goOutDate: localIso(new Date()),
    correlationType: 0,
    describe: '',
    goOutRegistrationImages: [],
    needsPicture: false,
  }),
  opened(form, _args, closed) {
    void startWithType(form, closed).catch(showError);
    if (form.values.userId) void startWithDepartment(form, closed).catch(showError);
  },

  fields: registrationFields,
  sends: registrationSends,

  async send({ body }) {
    await XHttp.postJson('/api/gooutregistration/create', body);
    notice.success('提交成功');
    XEvent.post('outings');
    return 'refresh';
  },
});

// The answer may come after the user has chosen. Then the choice stays.

async function startWithType(form: Form<Registration>, signal: AbortSignal) {
  const types = await outingTypes(signal);
  form.fill({ types, ...(!form.values.type && withType(startType(types))) });
}

async function startWithDepartment(form: Form<Registration>, signal: AbortSignal) {
  const { departments, master } = await getMasterOrgAndDepartment(form.values.userId ?? '', signal);
  form.fill({ departments, ...(!form.values.organizationUnitId && withDepartment(master)) });
}

export default GoOutRegistrationAddPage;
