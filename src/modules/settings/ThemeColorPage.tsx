/*
 * Switches the dark theme and picks the theme colour. Both controls only call AppTheme, which
 * saves the value and sets its state. That redraws this page, and the watcher started by `restore`
 * writes the brightness and brand colour to the document.
 */
import { useStore } from '#/core/Store';
import { TickIcon } from '#/ui/icons';
import { Switch } from '#/ui/inputs/Switch';
import { Screen } from '#/ui/page/Screen';
import { AppTheme, materialColors } from './AppTheme';
import { useI18n } from './I18n';

/** Read aloud. In the order of `materialColors`. */
const names = '蓝色 浅蓝 红色 粉色 紫色 灰色 橙色 琥珀色 黄色 浅绿 绿色 青柠色'.split(' ');

/**
 * A colour is known by its position in `materialColors`, which is also what gets stored. Moving an
 * entry would change the colour of users who chose it.
 */
export default function ThemeColorPage() {
  const i18n = useI18n();
  const { colorIndex, isDark } = useStore(AppTheme);
  return (
    <Screen title={i18n.theme}>
      <div className="flex-1 overflow-y-auto">
        <div
          className={`mx-10 mt-10 flex h-50 items-center justify-between text-15 ${isDark ? 'text-white' : 'text-brand'}`}
        >
          {i18n.darkTheme}
          <Switch label={i18n.darkTheme} isOn={isDark} onChange={isOn => AppTheme.changeBrightness(isOn)} />
        </div>
        <div className="grid grid-cols-3 gap-10 p-10">
          {materialColors.map((color, index) => (
            <button
              key={color}
              aria-label={names[index]}
              aria-pressed={index === colorIndex}
              className="pressable grid aspect-square place-items-center text-white"
              style={{ background: color }}
              onClick={() => AppTheme.changeColor(index)}
            >
              {index === colorIndex && <TickIcon className="size-40" />}
            </button>
          ))}
        </div>
      </div>
    </Screen>
  );
}
