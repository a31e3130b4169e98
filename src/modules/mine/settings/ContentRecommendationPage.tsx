import { type PointerEvent, type ReactNode, useRef, useState } from 'react';
import { SPUtils } from '#/core/SPUtils';
import { afterTopicDrop, afterTopicTap, firstTopics, type Topics } from '#/modules/mine/rules/topics';
import { Button, Card, Screen } from '#/ui/basics';
import { ClearIcon, PlusIcon } from '#/ui/icons';

/** A finger that moves less than this taps. */
const DRAG_START_PX = 8;

/** The topics are kept on this phone only. */
export default function ContentRecommendationPage() {
  const [topics, setTopics] = useState(storedTopics);
  const [isEditing, setIsEditing] = useState(false);

  function change(next: Topics) {
    SPUtils.setIsModify();
    store(next);
    setTopics(next);
  }

  const grid = (list: readonly string[], icon: ReactNode) => (
    <div className="mt-14 grid grid-cols-4 gap-x-8 gap-y-12">
      {list.map(topic => (
        <Topic
          key={topic}
          topic={topic}
          icon={icon}
          onTap={() => change(afterTopicTap(topics, topic, isEditing))}
          onDrop={target => change(afterTopicDrop(topics, topic, target))}
        />
      ))}
    </div>
  );

  return (
    <Screen title="内容推荐管理">
      <div className="flex-1 overflow-x-hidden overflow-y-auto pt-10">
        <Card>
          <div className="flex items-center justify-between">
            <h2 className="text-15 font-medium">感兴趣的内容标签</h2>
            <Button small quiet onClick={() => setIsEditing(!isEditing)}>
              {isEditing ? '完成' : '编辑'}
            </Button>
          </div>
          {grid(topics.liked, isEditing && <ClearIcon className="-mx-3 size-18 shrink-0 text-faint" />)}
        </Card>
        <Card>
          <h2 className="text-15 font-medium">不感兴趣的内容标签</h2>
          {grid(topics.others, <PlusIcon className="size-12 shrink-0 text-faint" />)}
        </Card>
      </div>
    </Screen>
  );
}

function storedTopics(): Topics {
  if (!SPUtils.getIsModify()) store(firstTopics);
  return { liked: SPUtils.getMList() ?? [], others: SPUtils.getRecList() ?? [] };
}

function store({ liked, others }: Topics) {
  SPUtils.setMList(liked);
  SPUtils.setRecList(others);
}

interface TopicProps {
  topic: string;
  icon: ReactNode;
  onTap(): void;
  /** It was dragged onto another topic. */
  onDrop(target: string): void;
}

function Topic({ topic, icon, onTap, onDrop }: TopicProps) {
  const start = useRef<{ x: number; y: number }>(undefined);
  const wasDragged = useRef(false);
  const [offset, setOffset] = useState<{ x: number; y: number }>();

  function press({ clientX, clientY, currentTarget, pointerId }: PointerEvent) {
    currentTarget.setPointerCapture(pointerId);
    start.current = { x: clientX, y: clientY };
    wasDragged.current = false;
  }

  function move({ clientX, clientY }: PointerEvent) {
    if (!start.current) return;
    const moved = { x: clientX - start.current.x, y: clientY - start.current.y };
    wasDragged.current ||= Math.hypot(moved.x, moved.y) > DRAG_START_PX;
    if (wasDragged.current) setOffset(moved);
  }

  function drop({ clientX, clientY }: PointerEvent) {
    const target = document
      .elementsFromPoint(clientX, clientY)
      .map(element => element.getAttribute('data-topic'))
      .find(other => other && other !== topic);
    if (wasDragged.current && target) onDrop(target);
    release();
  }

  function release() {
    start.current = undefined;
    setOffset(undefined);
  }

  return (
    <button
      data-topic={topic}
      className={`roomy flex h-32 touch-none items-center justify-center whitespace-nowrap rounded-full border bg-white text-12 ${offset ? 'z-1 text-brand shadow-bar' : 'border-off'}`}
      style={offset && { translate: `${offset.x}px ${offset.y}px` }}
      onPointerDown={press}
      onPointerMove={move}
      onPointerUp={drop}
      onPointerCancel={release}
      onClick={() => wasDragged.current || onTap()}
    >
      {icon}
      {topic}
    </button>
  );
}
