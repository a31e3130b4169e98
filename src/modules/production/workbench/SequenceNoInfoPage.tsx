import { usePage } from '#/stack';
import { SubmitBar } from '#/ui/form/SubmitBar';
import { Empty } from '#/ui/page/Empty';
import { Screen } from '#/ui/page/Screen';

const cell = 'border-line border-b px-8 py-10 first:border-r';

export default function SequenceNoInfoPage({ sequenceNos }: { sequenceNos: readonly (string | null)[] }) {
  const { back } = usePage();
  return (
    <Screen title="查看序列号">
      {sequenceNos.length ? (
        <>
          <div className="mx-12 mt-10 min-h-0 flex-1 overflow-y-auto rounded-8 bg-card shadow-card">
            <table className="w-full table-fixed border-separate border-spacing-0 text-center text-14">
              <thead>
                <tr className="text-soft">
                  <th className={`${cell} sticky top-0 w-1/5 bg-brand-soft font-medium`}>序号</th>
                  <th className={`${cell} sticky top-0 bg-brand-soft font-medium`}>序列号</th>
                </tr>
              </thead>
              <tbody>
                {sequenceNos.map((sequenceNo, index) => (
                  <tr key={index}>
                    <td className={`${cell} text-soft`}>{index + 1}</td>
                    <td className={cell}>{sequenceNo}</td>
                  </tr>
                ))}
              </tbody>
            </table>
          </div>
          <p className="px-15 py-10 text-14 text-soft">总数: {sequenceNos.length}</p>
        </>
      ) : (
        <div className="flex-1">
          <Empty />
        </div>
      )}
      <SubmitBar onClick={back}>确定</SubmitBar>
    </Screen>
  );
}
