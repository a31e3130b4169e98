import type { DocumentRoutes } from '#/kit/document/definition';

/** The base path of each kind of apply. The apply's pages and the order's form use it. */
export const outboundApplyPaths = {
  sale: '/api/wms/saleOutboundapply',
  productionMaterial: '/api/wms/productionMaterialOutboundApply',
  outsourcedMaterial: '/api/wms/outSourceMaterialOutboundApply',
  other: '/api/wms/other-outbound-apply',
} as const;

/** The usual requests of an outbound order. */
export const outboundRoutes = (base: `/${string}`): DocumentRoutes => ({
  list: `${base}/list`,
  load: `GET ${base}/{id}/details`,
  create: `POST ${base}/create`,
  update: `POST ${base}/{id}/update`,
  review: `PUT ${base}/apply-review`,
  unreview: `PUT ${base}/counter-review`,
  remove: `DELETE ${base}/?id={id}`,
});
