import { AccountManager } from '../../core/AccountManager';
import { localIso, showDate } from '../../core/dates';
import { showError } from '../../core/handleError';
import { notice } from '../../core/notices';
import { XEvent } from '../../core/XEvent';
import { XHttp } from '../../core/XHttp';
import { getMasterOrgAndDepartment, showDepartment } from '../../kit/fields/departments';
import { ImageUploadWidget } from '../../kit/fields/ImageUploadWidget';
import { pickOne } from '../../kit/fields/pickOne';
import type { Form } from '../../kit/form/Form';
import { formPage } from '../../kit/form/formPage';
import { busyHere } from '../../kit/load/busyHere';
import { listOf } from '../../records/codec';
import { GoOutSettingResponseModel } from '../../records/GoOutSettingResponseModel';
import { push } from '../../stack';
import { ClickItem } from '../../ui/form/ClickItem';
import { FormTextField } from '../../ui/form/FormTextField';
import { SelectApprovalPage } from '../approvals';
import { PlaceItem } from './PlaceItem';
import { photos } from './photos';
import { checks, type Registration, requestOf, startType, withType } from './rules/registration';

const GoOutRegistrationAddPage = formPage<Registration, {}, 'refresh'>({
  title: '新建外出登记',
  checks,

  start() {
    const { id, name } = AccountManager.state.userInfo?.userDto ?? {};
    return {
      userId: id ?? '',
      userName: typeof name === 'string' ? name : '',
      departments: [],
      types: [],
      goOutDate: localIso(new Date()),
      describe: '',
      pictures: '',
    };
  },

  opened(form, _args, closed) {
    void loadTypes(form, closed).catch(showError);
    if (form.values.userId) void loadDepartments(form, closed).catch(showError);
  },

  Rows({ form, values }) {
    const { department, type, approval, place } = values;

    // What did not come with the form is asked for again.
    async function chooseType() {
      const types = values.types.length ? values.types : await busyHere(loadTypes(form));
      if (types?.length === 0) return notice.info('暂无可选外出类型');
      const chosen = types && (await pickType(types, form.values.type));
      if (chosen) form.change(withType(chosen, form.values));
    }

    async function chooseDepartment() {
      const { length } = values.departments;
      const departments = length ? values.departments : await busyHere(loadDepartments(form));
      const chosen = departments && (await showDepartment(departments, form.values.department));
      if (chosen) form.change({ department: chosen });
    }

    async function chooseApproval() {
      const chosen = await push(SelectApprovalPage, { correlationType: type?.correlationType ?? 0 });
      if (chosen) form.change({ approval: chosen });
    }

    return (
      <>
        <ClickItem title="外出人" required value={values.userName} hint="请选择外出人" />
        <ClickItem
          title="所属部门"
          required
          value={department?.displayName}
          hint="请选择所属部门"
          onClick={chooseDepartment}
        />
        <ClickItem title="外出类型" required value={type?.name} hint="请选择外出类型" onClick={chooseType} />
        <ClickItem title="外出日期" required value={showDate(values.goOutDate)} />
        <ClickItem
          title="关联业务"
          required={!!type?.correlationType}
          value={approval?.correlationName}
          hint="请选择关联业务"
          onClick={chooseApproval}
        />
        <FormTextField
          title="外出描述"
          required
          hint="请输入外出描述"
          lines={5}
          limit={1000}
          {...form.field('describe')}
        />
        <ImageUploadWidget
          title="图片"
          required={!!type?.isImage}
          store={photos}
          allowGallery={false}
          address={place?.address ?? ''}
          {...form.field('pictures')}
        />
        <PlaceItem place={place} onFound={place => form.fill({ place })} />
      </>
    );
  },

  async send(registration) {
    await XHttp.postJson('/api/gooutregistration/create', requestOf(registration));
    notice.success('提交成功');
    XEvent.post('outings');
    return 'refresh';
  },
});

const pickType = (types: readonly GoOutSettingResponseModel[], current?: GoOutSettingResponseModel) =>
  pickOne(
    '请选择外出类型',
    types,
    ({ name }) => name ?? '',
    ({ id }) => id === current?.id,
  );

// Both may come a second time, after the user has chosen.

async function loadTypes(form: Form<Registration>, signal?: AbortSignal) {
  const as = listOf(GoOutSettingResponseModel);
  const types = await XHttp.postJson('/api/gooutregistrationsetting/list', undefined, { as, signal });
  form.fill({ types, type: form.values.type ?? startType(types) });
  return types;
}

async function loadDepartments(form: Form<Registration>, signal?: AbortSignal) {
  const { departments, master } = await getMasterOrgAndDepartment(form.values.userId, signal);
  form.fill({ departments, department: form.values.department ?? master });
  return departments;
}

export default GoOutRegistrationAddPage;
