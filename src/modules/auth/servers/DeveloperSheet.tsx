import { SPUtils } from '#/core/session/SPUtils';
import { type Page, usePage } from '#/stack';
import { Chips } from '#/ui/inputs/Chips';
import { Panel } from '#/ui/overlays/overlays';
import { chooseServer } from './chooseServer';

const environments = ['dev', 'test', 'demo', 'release'].map(name => ({ value: name, label: name }));

const DeveloperSheet: Page = () => {
  const { close } = usePage();
  return (
    <Panel shape="sheet" title="调试设置">
      <div className="px-15 pb-28">
        <p className="mb-12 text-14 text-soft">API接口环境</p>
        <Chips
          options={environments}
          chosen={[SPUtils.getEnvironment()]}
          onChange={([chosen = SPUtils.getEnvironment()]) => {
            chooseServer(String(chosen));
            close();
          }}
        />
      </div>
    </Panel>
  );
};
export default DeveloperSheet;
