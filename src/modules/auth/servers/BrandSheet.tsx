import type { ServerConfig } from '#/core/config/ServerConfigUtil';
import { type Page, usePage } from '#/stack';
import { Panel } from '#/ui/overlays/overlays';

const BrandSheet: Page<{ brands: readonly ServerConfig[] }, ServerConfig> = ({ brands }) => {
  const { close, back } = usePage<ServerConfig>();
  return (
    <Panel shape="sheet" title="品牌选择">
      <ul className="max-h-[50vh] overflow-y-auto border-t border-line">
        {brands.map((brand, index) => (
          <li key={index} className="border-line border-b">
            <button className="h-50 w-full text-16 active:bg-press" onClick={() => close(brand)}>
              {brand.brandName}
            </button>
          </li>
        ))}
        {!brands.length && <li className="py-40 text-center text-faint">没有存储的服务器配置</li>}
      </ul>
      <div className="h-8 bg-page" />
      <button className="h-50 w-full text-16 active:bg-press" onClick={back}>
        取消
      </button>
    </Panel>
  );
};
export default BrandSheet;
