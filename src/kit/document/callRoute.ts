import { path } from '#/core/http/path';
import { type CallOptions, XHttp } from '#/core/http/XHttp';

/** The method and path of a request: "PUT /api/wms/otherWarehousingOrder/{id}". "{id}" becomes the id of the document. */
export type Route = `${'GET' | 'POST' | 'PUT' | 'DELETE'} /${string}`;

interface RouteOptions<Value, Missing> extends CallOptions<Value, Missing> {
  id?: string | null;
  /** What is sent. */
  json?: unknown;
}

/** Sends the request of a route. */
export async function callRoute<Value = unknown, Missing = never>(
  route: Route,
  { id, json, ...options }: RouteOptions<Value, Missing> = {},
): Promise<Value | Missing> {
  const [method, template = ''] = route.split(' ');
  const url = template.replace('{id}', () => path`${id}`);
  if (method === 'GET') return XHttp.get<Value, Missing>(url, options);
  if (method === 'POST') return XHttp.postJson<Value, Missing>(url, json, options);
  if (method === 'PUT') return XHttp.put<Value, Missing>(url, json, options);
  return XHttp.delete<Value, Missing>(url, json, options);
}
