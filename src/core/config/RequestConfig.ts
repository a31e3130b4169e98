import { SPUtils } from '#/core/session/SPUtils';
import { type EnvironmentName, settings } from './settings';

/** The OAuth client id of this app. */
export const CLIENT_ID = 'VOZ_App';

/** The addresses in use: those of a fixed environment, or of the chosen brand. */
function bases() {
  const name = SPUtils.getEnvironment();
  const brand = { api: SPUtils.getCustomUrl(), web: SPUtils.getCustomWebUrl() };
  // Both addresses are needed. With only one, the brand's tokens would go to the pages of another server.
  if (name === 'custom' && brand.api && brand.web) return { api: brand.api, web: brand.web };
  return settings.environments[isEnvironment(name) ? name : 'release'];
}

export const isEnvironment = (name: string): name is EnvironmentName =>
  Object.hasOwn(settings.environments, name);

/** Addresses on the API server. Add an encoded id or file name to those that end with "/". */
export const RequestConfig = {
  get kURLServer() {
    return bases().api;
  },
  get kURLWeb() {
    return bases().web;
  },
  get kChatServerUrl() {
    return `${this.kURLServer}signalr-hubs/real-time`;
  },
  get kApkFileUrl() {
    return `${this.kURLServer}api/hostAppFile/`;
  },
  get kPictureFileUrl() {
    return `${this.kURLServer}api/application/get-picture-file/`;
  },
  get kPictureAccountFileUrl() {
    return `${this.kURLServer}api/account/profile-picture-file/`;
  },
  get kPictureEmployeeUrl() {
    return `${this.kURLServer}api/file/get-employee-img/`;
  },
  get kPictureUrl() {
    return `${this.kURLServer}api/file/get-picture/`;
  },
  get kPictureIotUrl() {
    return `${this.kURLServer}api/iot-blob/get-picture/`;
  },
  get kPictureCrmUrl() {
    return `${this.kURLServer}api/crm-blob/get-picture/`;
  },
  get kPictureOmsUrl() {
    return `${this.kURLServer}api/oms-blob/get-picture/`;
  },
};

/** Pages on the web base, shown in the embedded web page. */
export const APIS = {
  get PRIVACY_URL() {
    return `${RequestConfig.kURLWeb}pages/agreement/privacyPolicy`;
  },
  get USER_AGREEMENT_URL() {
    return `${RequestConfig.kURLWeb}pages/agreement/serviceAgreement`;
  },
  get APP_PERMISSIONS_URL() {
    return `${RequestConfig.kURLWeb}pages/agreement/appAuthApplyAndUseSituationExplain`;
  },
  get BPM_URL() {
    return `${RequestConfig.kURLWeb}approvalForm/pages/approval/approval`;
  },
  get BPM_Start_URL() {
    return `${RequestConfig.kURLWeb}approvalForm/pages/approvalTemplate/approvalTemplate`;
  },
  get BPM_Details_URL() {
    return `${RequestConfig.kURLWeb}approvalForm/pages/approvalDetails/approvalDetails`;
  },
  get SCAN_CODE_IN_DUCTION() {
    return `${RequestConfig.kURLWeb}pages/scanCodeInduction/scanCodeInduction`;
  },
  get FACE_RECOGNITION_CRITERIA_URL() {
    return `${RequestConfig.kURLWeb}static/images/app/face_recognition_criteria.pdf`;
  },
};
