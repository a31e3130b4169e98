import type { Page } from '#/stack';
import { Button } from '#/ui/buttons/Button';
import { ListItemActions } from '#/ui/buttons/ListItemActions';
import { TextButton } from '#/ui/buttons/TextButton';
import { AnchorTitle } from '#/ui/form/AnchorTitle';
import { Pill } from '#/ui/labels/Pill';
import { Tags } from '#/ui/labels/Tags';
import { VerticalText } from '#/ui/labels/VerticalText';
import { BottomBar } from '#/ui/page/BottomBar';
import { Card } from '#/ui/page/Card';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';
import { Spinner } from '#/ui/page/Spinner';
import { Avatar } from '#/ui/people/Avatar';
import { DetailRow } from '#/ui/rows/DetailRow';
import { Line, LinePairs } from '#/ui/rows/Line';
import { samplePicture, sampleWork } from './samples';

export const SampleBasicsPage: Page = () => (
  <Screen title="按钮、标签、明细" action={<TextButton onClick={sampleWork}>新建</TextButton>}>
    <div className="flex-1 overflow-y-auto pb-20">
      <AnchorTitle title="按钮" />
      <Card>
        <div className="grid gap-12">
          <Button onClick={sampleWork}>提交</Button>
          <Button busy onClick={sampleWork}>
            提交中…
          </Button>
          <Button disabled onClick={sampleWork}>
            不可提交
          </Button>
          <div className="flex gap-12">
            <Button quiet onClick={sampleWork}>
              取消
            </Button>
            <Button quiet busy onClick={sampleWork}>
              取消
            </Button>
          </div>
          <div className="flex gap-12">
            <Button small onClick={sampleWork}>
              选择
            </Button>
            <Button small quiet onClick={sampleWork}>
              审核
            </Button>
          </div>
        </div>
      </Card>
      <AnchorTitle title="单据" onAdd={sampleWork} onScan={sampleWork} />
      <Card>
        <div className="flex items-center justify-between">
          <b className="text-15 font-medium">SCGD-20260501-0007</b>
          <Pill colour="#31DABB">已审核</Pill>
        </div>
        <LinePairs>
          <Line label="产品">六角头螺栓 M8×40 镀锌</Line>
          <Line label="数量">12.50</Line>
          <Line label="标签">
            <Tags tags={['加急', '外协', '返工', '首件', '样品', '重点客户', '月结']} most={5} />
          </Line>
        </LinePairs>
        <ListItemActions
          actions={[
            { label: '报工', run: sampleWork },
            { label: '审核', run: sampleWork },
            { label: '删除', run: sampleWork, isDangerous: true },
          ]}
        />
      </Card>
      <Card>
        <DetailRow label="单据编号" copy>
          SCGD-20260501-0007
        </DetailRow>
        <DetailRow label="审核状态">
          <Pill colour="#F5A623">待审核</Pill>
        </DetailRow>
        <DetailRow label="指定仓库">{undefined}</DetailRow>
        <DetailRow label="申请出库数量">1,280.0</DetailRow>
        <DetailRow label="备注">
          请于周五之前送到三号车间的东门，联系人王小明，到货后先入待检区，检验合格再上架。
        </DetailRow>
      </Card>
      <Card>
        <div className="flex items-center gap-12">
          <Avatar url={samplePicture(1)} />
          <Avatar url="/no-such-picture" />
          <Avatar size={55} />
          <Spinner />
          <VerticalText text="苏州精工（集团）有限公司" height={100} />
        </div>
      </Card>
      <Empty text="暂无数据">
        <Button quiet onClick={sampleWork}>
          重新加载
        </Button>
      </Empty>
    </div>
    <BottomBar>
      <Button quiet onClick={sampleWork}>
        上一步
      </Button>
      <Button onClick={sampleWork}>保存</Button>
    </BottomBar>
  </Screen>
);
