import { AccountManager } from '../../core/AccountManager';
import { localIso, showDate } from '../../core/dates';
import { showError } from '../../core/handleError';
import { notice } from '../../core/notices';
import { XEvent } from '../../core/XEvent';
import { XHttp } from '../../core/XHttp';
import { getMasterOrgAndDepartment, showDepartment } from '../../kit/fields/departments';
import { ImageUploadWidget } from '../../kit/fields/ImageUploadWidget';
import type { Form } from '../../kit/form/Form';
import { formPage } from '../../kit/form/formPage';
import { type Fix, location } from '../../phone/location';
import { allow } from '../../phone/permissions';
import { listOf } from '../../records/codec';
import { GoOutSettingResponseModel } from '../../records/GoOutSettingResponseModel';
import { push } from '../../stack';
import { ClickItem } from '../../ui/form/ClickItem';
import { FormTextField } from '../../ui/form/FormTextField';
import { MapIcon } from '../../ui/icons';
import { pickText } from '../../ui/overlays';
import { SelectApprovalPage } from '../approvals';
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
      isLocating: true,
    };
  },

  opened(form, _args, closed) {
    void followPlace(form, closed);
    void loadTypes(form, closed).catch(showError);
    void loadDepartments(form, closed).catch(showError);
  },

  Rows({ form, values }) {
    const { departments, department, types, type, approval, place, isLocating } = values;

    async function chooseType() {
      if (!types.length) return notice.info('暂无可选外出类型');
      const names = types.map(({ name }) => name ?? '');
      const row = await pickText('请选择外出类型', names, Math.max(0, types.indexOf(type!)));
      if (row !== undefined) form.change(withType(types[row]!, values));
    }

    async function chooseDepartment() {
      const chosen = await showDepartment(departments, department);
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
        <ClickItem
          title="外出地点"
          required
          value={place?.address}
          hint={isLocating ? '正在定位...' : '定位失败，点击重试'}
          icon={<MapIcon className="size-18" />}
          onClick={place || isLocating ? undefined : () => findPlace(form)}
        />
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

/** Keeps the place up to date while the form is open. A failure never takes away a place that was found. */
async function followPlace(form: Form<Registration>, closed: AbortSignal) {
  if (!(await allow('location'))) return form.fill({ isLocating: false });
  if (closed.aborted) return;
  const stop = location.watch(
    { everyMs: 300_000 },
    { fix: fix => form.fill(placeAt(fix)), fail: () => form.fill({ isLocating: false }) },
  );
  closed.addEventListener('abort', stop);
}

async function findPlace(form: Form<Registration>) {
  if (!(await allow('location'))) return;
  form.fill({ isLocating: true });
  try {
    form.fill(placeAt(await location.current()));
  } catch {
    form.fill({ isLocating: false });
  }
}

/** A place whose address nobody knows goes by its coordinates. */
const placeAt = ({ address, lng, lat }: Fix) => ({
  isLocating: false,
  place: { address: address || `${lng.toFixed(6)}, ${lat.toFixed(6)}`, longitude: lng, latitude: lat },
});

async function loadTypes(form: Form<Registration>, signal: AbortSignal) {
  const as = listOf(GoOutSettingResponseModel);
  const types = await XHttp.postJson('/api/gooutregistrationsetting/list', undefined, { as, signal });
  form.fill({ types, type: startType(types) });
}

async function loadDepartments(form: Form<Registration>, signal: AbortSignal) {
  if (!form.values.userId) return;
  const { departments, master } = await getMasterOrgAndDepartment(form.values.userId, signal);
  form.fill({ departments, department: master });
}

export default GoOutRegistrationAddPage;
