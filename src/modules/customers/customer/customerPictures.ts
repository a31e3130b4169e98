import { pictureFolder } from '#/kit/files/pictureStores';

export const customerPictureStore = pictureFolder('crm-blob', 10);

/** A customer has one picture of each kind. */
export const customerPictures = [
  ['企业组织架构图', 'organizationChart'],
  ['产品工艺要求', 'processRequirements'],
  ['营业执照', 'businessLicense'],
] as const;
