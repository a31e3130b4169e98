import type { DocumentRoutes } from '#/kit/document/definition';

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
