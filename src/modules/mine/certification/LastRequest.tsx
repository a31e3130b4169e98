/*
 * Loads the latest certification request and shows it as rows, or an empty notice if there is
 * none. The document number is masked in both forms. `Rest` adds the personal details and photos
 * only for callers that pass `inFull`, and the photos stay covered until tapped.
 */
import { showDate } from '#/core/format/dates';
import { idCardMask } from '#/core/format/validation';
import { Loaded } from '#/kit/load/Loaded';
import { useLoad } from '#/kit/load/useLoad';
import type { UserCertificationLastResponseModel as Request } from '#/modules/mine/records/certification';
import { loadLastCertification } from '#/modules/mine/requests';
import { certifiedGenderText, documentTypeText } from '#/modules/mine/rules/certification';
import { Empty } from '#/ui/page/Empty';
import { MenuRow } from '#/ui/rows/MenuRow';
import { CoveredCertificatePhoto } from './certificatePhotos';

/** The user's latest request to be certified: name and document, and with `inFull` all else that was sent. */
export function LastRequest({ inFull }: { inFull?: boolean }) {
  const last = useLoad(loadLastCertification);
  return (
    <Loaded of={last}>
      {request =>
        request ? (
          <div>
            <MenuRow title="姓名">{request.name}</MenuRow>
            <MenuRow title="证件类型">{documentTypeText(request.documentType)}</MenuRow>
            <MenuRow title="证件号码">{idCardMask(request.idCard)}</MenuRow>
            {inFull && <Rest of={request} />}
          </div>
        ) : (
          <Empty compact />
        )
      }
    </Loaded>
  );
}

function Rest({ of: request }: { of: Request }) {
  // The birthday is formatted only if it is a string; otherwise its row has no text. Each photo
  // keeps its grid cell even when its name is missing, so a back photo without a front one still
  // stands in the right column.
  const { birthday, certificateFrontImage: front, certificateBackImage: back } = request;
  return (
    <>
      <MenuRow title="生日">{typeof birthday === 'string' && showDate(birthday)}</MenuRow>
      <MenuRow title="性别">{certifiedGenderText(request.gender)}</MenuRow>
      <MenuRow title="国家">{request.countryRegion}</MenuRow>
      <MenuRow title="手机">{request.phoneNumber}</MenuRow>
      <div className="grid grid-cols-2 gap-15 px-15 pt-15">
        <div>{front && <CoveredCertificatePhoto name={front} />}</div>
        <div>{back && <CoveredCertificatePhoto name={back} />}</div>
      </div>
    </>
  );
}
