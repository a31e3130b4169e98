/*
 * Shows the user's profile and saves edits to it. The account is loaded first, then `Rows` puts
 * its details into a `PersonalDetails` store that all text, country and area edits go through, so
 * overlapping edits don't undo one another. The avatar and the certification have their own paths:
 * the avatar is uploaded separately, and the certification state is read from the session. The
 * list of areas loads beside the account, and its failure shows a retry bar without blocking the
 * rest.
 */
import { useState } from 'react';
import { RequestConfig } from '#/core/config/RequestConfig';
import { fileInPath } from '#/core/http/path';
import { busy, toast } from '#/core/notices';
import { useStore } from '#/core/Store';
import { useAccount } from '#/core/session/AccountManager';
import { AreasHandler } from '#/kit/choices/AreasHandler';
import { CountryRegionHandler } from '#/kit/choices/CountryRegionHandler';
import { useLoadEarly } from '#/kit/choices/lookUp';
import { choosePicture } from '#/kit/files/choosePicture';
import { Loaded } from '#/kit/load/Loaded';
import { TryAgainBar } from '#/kit/load/TryAgain';
import { useLoad } from '#/kit/load/useLoad';
import {
  AvatarCropPage,
  CertificationArtificialPage,
  CertificationArtificialReviewPage,
  CertificationSuccessPage,
  CertificationTipsPage,
} from '#/modules/mine/pages';
import { RowGroup } from '#/modules/mine/RowGroup';
import { readAccount } from '#/modules/mine/readAccount';
import { updatePersonalInfo, uploadAvatar } from '#/modules/mine/requests';
import { CertificationState, certificationText } from '#/modules/mine/rules/certification';
import { getAreasName, personalDetails } from '#/modules/mine/rules/profile';
import type { AreasResponseModel } from '#/records/AreasResponseModel';
import type { UserInfoResponseModel } from '#/records/userInfo';
import { push } from '#/stack';
import { askText } from '#/ui/overlays/overlays';
import { Screen } from '#/ui/page/Screen';
import { Avatar } from '#/ui/people/Avatar';
import { MenuRow } from '#/ui/rows/MenuRow';
import { PersonalDetails } from './PersonalDetails';

/**
 * Reading goes through `readAccount` and is reduced to the same shape that `write` sends, which
 * lets `PersonalDetails` compare the two after a lost answer.
 */
const server = { read: () => readAccount().then(personalDetails), write: updatePersonalInfo };

/**
 * The keys are also field names of the details: `edit` uses one key to find the texts, the current
 * value and the field to save.
 */
const texts = {
  surname: { name: '昵称', title: '设置昵称' },
  streetAddress: { name: '详细地址', title: '编辑详细地址' },
  personalProfile: { name: '个性签名', title: '编辑个性签名' },
};

/** Each edit is saved at once. Nothing can be edited before the user's record is loaded. */
export default function MinePage() {
  const account = useLoad(readAccount);
  const areas = useLoad(AreasHandler.getArea, { quiet: true });
  useLoadEarly(CountryRegionHandler.getCountryRegion);
  return (
    <Screen title="个人信息">
      <Loaded of={account}>{loaded => <Rows account={loaded} areas={areas} />}</Loaded>
    </Screen>
  );
}

interface RowsProps {
  account: UserInfoResponseModel;
  areas: ReturnType<typeof useLoad<AreasResponseModel[]>>;
}

function Rows({ account, areas }: RowsProps) {
  // The store is made once, from the first account given. Later renders keep it, so the rows show
  // its values and not those of a newer `account`.
  const [details] = useState(() => new PersonalDetails(personalDetails(account), server));
  const values = useStore(details);

  function edit(key: keyof typeof texts) {
    const { name, title } = texts[key];
    // Blank text is turned down with a toast and `false`, before any request. Otherwise the
    // trimmed text is saved, so ' 小陈 ' is stored as '小陈', and the dialog gets the promise of that
    // save.
    function save(text: string) {
      if (text.trim()) return details.save({ [key]: text.trim() });
      toast(`${name}不能为空`);
      return false;
    }
    return askText(title, { text: values[key], hint: `请输入${name}`, save });
  }

  async function chooseCountry() {
    const countryRegion = await CountryRegionHandler.showCountryRegionPicker();
    if (countryRegion) await busy(details.save({ countryRegion }));
  }

  async function chooseArea() {
    const area = await AreasHandler.showAreasPicker(undefined, '省市');
    if (!area) return;
    // Without the list the row can't turn the saved ids into names, so it is read again. The save
    // does not wait for that.
    if (!areas.value) void areas.reread();
    // The three ids go in one save, because they belong together. An area without a county sends
    // an empty one, so the former area's county is not kept.
    await busy(
      details.save({ provinceId: area.provinceId, cityId: area.cityId, countyId: area.countyId ?? '' }),
    );
  }

  return (
    <div className="flex-1 overflow-y-auto pb-30">
      {areas.error !== undefined && <TryAgainBar text="省市加载失败" onRetry={areas.reload} />}
      <RowGroup>
        <AvatarRow userId={account.userDto.id} />
        <MenuRow title="昵称" onClick={() => edit('surname')}>
          {values.surname || '未设置'}
        </MenuRow>
        <MenuRow title="手机号">{account.userDto.phoneNumber || '-'}</MenuRow>
      </RowGroup>
      <RowGroup>
        <MenuRow title="国家/地区" onClick={chooseCountry}>
          {values.countryRegion || '请选择'}
        </MenuRow>
        <MenuRow title="所在省市" onClick={chooseArea}>
          {getAreasName(areas.value ?? [], values)}
        </MenuRow>
        <MenuRow
          title="详细地址"
          note={values.streetAddress || '请输入详细地址'}
          onClick={() => edit('streetAddress')}
        />
      </RowGroup>
      <RowGroup>
        <MenuRow
          title="个性签名"
          note={values.personalProfile || '请输入个性签名'}
          onClick={() => edit('personalProfile')}
        />
      </RowGroup>
      <RowGroup>
        <CertificationRow reload={() => details.reload()} />
      </RowGroup>
    </div>
  );
}

function AvatarRow({ userId }: { userId: string | null }) {
  // The time in the address makes the browser load a changed picture again.
  const [changedAt, setChangedAt] = useState(Date.now);
  // Without a user id there is no address to load from.
  const url =
    userId && `${RequestConfig.kPictureAccountFileUrl}${fileInPath(userId)}?__tenant&t=${changedAt}`;

  // Runs while the crop page is still open. The time changes only after a successful upload, so a
  // failed one keeps the old picture's address and its error reaches the crop page, which then
  // stays open.
  async function save(picture: File) {
    await uploadAvatar(picture);
    setChangedAt(Date.now());
  }

  async function change() {
    const picture = await choosePicture({});
    // `save` is handed over rather than run afterwards, so the user can try again from the crop
    // page without choosing and cutting the picture anew.
    if (picture) await push(AvatarCropPage, { picture, save });
  }

  return (
    <MenuRow title="头像" onClick={change}>
      <Avatar url={url} size={55} />
    </MenuRow>
  );
}

function CertificationRow({ reload }: { reload(): Promise<void> }) {
  // Read from the session, where `certify` puts a new state at once, so the row changes without a
  // reload of this page.
  const state = useAccount().userInfo?.certificationState;

  // Each state leads to its own page. A user who can only be certified manually skips the tips and
  // goes straight to the manual request, while a missing state or one not named here ends at the
  // tips.
  async function open() {
    if (state === CertificationState.underReview || state === CertificationState.refused) {
      await push(CertificationArtificialReviewPage, { reviewState: state });
      // This goes through the queue of `PersonalDetails`, so it waits for running saves and can't
      // put older details over them.
      await reload(); // the review may have ended
    } else if (state === CertificationState.passed) await push(CertificationSuccessPage, {});
    else if (state === CertificationState.manualOnly) await push(CertificationArtificialPage, {});
    else await push(CertificationTipsPage, {});
  }

  return (
    <MenuRow title="实名认证" onClick={open}>
      {certificationText(state)}
    </MenuRow>
  );
}
