import { Store } from '#/core/Store';
import { SPUtils } from '#/core/session/SPUtils';
import { channelsOf } from '#/ui/mixColours';
import { readableShade } from './readableShade';

export const materialColors = [
  '#4977fc', // the app's own blue
  '#03a9f4', // light blue
  '#f44336', // red
  '#e91e63', // pink
  '#9c27b0', // purple
  '#9e9e9e', // grey
  '#ff9800', // orange
  '#ffc107', // amber
  '#ffeb3b', // yellow
  '#8bc34a', // light green
  '#4caf50', // green
  '#cddc39', // lime
] as const;

class Theme extends Store<{ colorIndex: number; isDark: boolean }> {
  /** Reads the stored theme and applies it, now and after every change. */
  restore() {
    this.watch(() => {
      const { colorIndex, isDark } = this.state;
      const { dataset, style } = document.documentElement;
      dataset.brightness = isDark ? 'dark' : 'light';
      document
        .querySelector('meta[name=theme-color]')!
        .setAttribute('content', isDark ? '#1c1e24' : '#ffffff');
      // The first colour stands for the app's own blue.
      const color = colorIndex > 0 && materialColors[colorIndex];
      const brand = color ? readableShade(color) : null;
      style.setProperty('--color-brand', brand);
      const channels = channelsOf(brand ?? '');
      for (const [index, name] of ['r', 'g', 'b'].entries())
        style.setProperty(`--color-brand-${name}`, channels?.[index] ?? null);
    });
    this.set({ colorIndex: SPUtils.getThemeIndex(), isDark: SPUtils.getBrightness() === 'dark' });
  }

  changeColor(colorIndex: number) {
    SPUtils.saveThemeIndex(colorIndex);
    this.set({ colorIndex });
  }

  changeBrightness(isDark: boolean) {
    SPUtils.saveBrightness(isDark);
    this.set({ isDark });
  }
}

export const AppTheme = new Theme({ colorIndex: 0, isDark: false });
