/*
 * Keeps the attendance machines of an organisation together with what they can recognise its
 * people by. A new park installs the starting machines and fills them with members and past
 * instructions. Features objects are shared: people creates one per person, and machines and
 * instructions refer to that same object, so a new face shows everywhere at once. Changing a
 * machine's members and recording the instruction for it are separate steps, both left to the
 * caller.
 */
import { Refusal, type Session } from '../Api';
import { daysAgo } from '../moments';
import { colleagues } from '../people/directory';
import type { Organisation, Person } from '../people/people';
import { perOrganisation, pick } from '../rows';
import { type Device, installed, macOf, pictureOf } from './catalogue';

interface Face {
  photo: string;
  lastModifierId: string;
  lastModifierName: string;
  lastModificationTime: string;
}

/** What machines can know a person by. */
export interface Features {
  id: string;
  person: Person;
  workNo: string;
  face?: Face;
  hasFingerprint: boolean;
  hasNFC: boolean;
  /** The reasons for which the next photos are refused. */
  refusals: string[];
}

/**
 * Membership of one machine. The features are the person's shared object, not a copy, and
 * candidates relies on that identity.
 */
export interface Member {
  features: Features;
  creationTime: string;
  /** Null until the machine has fetched the features. */
  syncTime: string | null;
}

export interface Instruction {
  id: string;
  type: 'add' | 'remove' | 'sync';
  people: Features[];
  creationTime: string;
  isDone: boolean;
}

/**
 * Taken from machineOf, so a field added there appears here too. The casts on its empty arrays
 * give members and instructions their element types.
 */
export type Machine = ReturnType<typeof machineOf>;

const machineOf = (id: string, machineName: string, device: Device) => ({
  id,
  machineName,
  modelImage: pictureOf(device),
  deviceId: `device-${device.deviceNo}`,
  deviceNo: device.deviceNo,
  deviceName: device.name,
  deviceType: device.deviceTypeText,
  manufacturerName: device.brandName,
  mac: macOf(device.deviceNo),
  description: device.description,
  faceRecognition: device.abilities.includes('FaceRecognition'),
  fingerprintRecognition: device.abilities.includes('FingerprintRecognition'),
  nfcRecognition: device.abilities.includes('NFCRecognition'),
  accessControlFunction: device.abilities.includes('AccessControlFunction'),
  members: [] as Member[],
  instructions: [] as Instruction[],
});

/** The demo can't look at a photo. So the first photos of the third colleague are refused, for these reasons. */
const faceRefusals = [
  '未检测到人脸，请正对镜头重新拍摄',
  '光线过暗，请到明亮处重新拍摄',
  '面部有遮挡，请摘下口罩或安全帽',
];
export const hardFaceOf = (organisationNumber: number) => `person-${organisationNumber}-2`;

/** The machines of one organisation, and the features of its people. */
class MachinePark {
  readonly machines: Machine[] = [];
  /**
   * By person id. Entries keep uploaded faces and used-up refusals between requests; rebuilding
   * them would lose both and break the comparison in candidates.
   */
  private readonly known = new Map<string, Features>();
  private machineCount = 0;
  private instructionCount = 0;

  constructor(private readonly organisation: Organisation) {
    for (const [index, [name, device]] of installed.entries()) {
      const machine = this.add(name, device);
      // At most 24, 12 and 3 people for the three machines, fewer if not enough can be recognised.
      const people = this.candidates(machine).slice(0, pick([24, 12, 3], index));
      for (const [place, features] of people.entries()) {
        // With 24 people, the first joined 24 days ago and the last one day ago. The last two are
        // still waiting to be synced.
        const time = daysAgo(people.length - place, '09:15');
        const isDone = place < people.length - 2;
        machine.members.unshift({ features, creationTime: time, syncTime: isDone ? time : null });
        // One instruction covers two people, so it is written at even places: place 0 takes people
        // 0 and 1.
        if (place % 2) continue;
        this.instruct(machine, 'add', people.slice(place, place + 2), time).isDone = isDone;
      }
    }
  }

  /** Everybody, also those who have joined since the start. */
  get people(): Features[] {
    // The index counts just when a person is first seen; later calls return the stored object even
    // if the order has changed.
    return colleagues(this.organisation).map((person, index) => {
      if (!this.known.has(person.id)) this.known.set(person.id, this.firstFeatures(person, index));
      return this.known.get(person.id)!;
    });
  }

  private firstFeatures(person: Person, index: number): Features {
    const face = {
      photo: `sample-${person.name}.svg`,
      lastModifierId: 'user-01',
      lastModifierName: '陈建国',
      lastModificationTime: daysAgo(30 + (index % 60), '10:20'),
    };
    // Index 0 has all three features, index 12 a face and a fingerprint, index 1 none, so no
    // machine can take that person. The refusals are copied because each upload attempt removes
    // one.
    return {
      id: `feature-${person.id}`,
      person,
      workNo: `A${String(index + 1).padStart(4, '0')}`,
      face: index % 3 === 0 ? face : undefined,
      hasFingerprint: index % 4 === 0,
      hasNFC: index % 5 === 0,
      refusals: person.id === hardFaceOf(this.organisation.number) ? [...faceRefusals] : [],
    };
  }

  featuresOf(userId: string | undefined): Features {
    // Searches the current colleagues, not the map, so somebody who has left is refused although
    // an entry remains.
    const found = this.people.find(({ person }) => person.id === userId);
    if (!found) throw new Refusal(403, '员工不存在或已离职');
    return found;
  }

  machine(id: string | undefined): Machine {
    const found = this.machines.find(machine => machine.id === id);
    if (!found) throw new Refusal(403, '考勤机不存在或已被删除');
    return found;
  }

  add(name: string, device: Device): Machine {
    // The counter doesn't go down when a machine is deleted, so an id isn't used twice. The length
    // of the list couldn't promise that.
    const machine = machineOf(`machine-${++this.machineCount}`, name, device);
    this.machines.push(machine);
    return machine;
  }

  /** Those whom the machine could recognise, and who are not its members yet. */
  candidates(machine: Machine): Features[] {
    // One feature in common with the machine is enough. A machine that knows just faces leaves out
    // a person with only a fingerprint.
    return this.people.filter(
      one =>
        !machine.members.some(({ features }) => features === one) &&
        ((machine.faceRecognition && one.face) ||
          (machine.fingerprintRecognition && one.hasFingerprint) ||
          (machine.nfcRecognition && one.hasNFC)),
    );
  }

  /**
   * Records the instruction as pending, newest first, and returns it so that the caller can mark
   * it done. The machine's members aren't touched.
   */
  instruct(machine: Machine, type: Instruction['type'], people: Features[], creationTime = daysAgo(0)) {
    const instruction = {
      id: `instruction-${++this.instructionCount}`,
      type,
      people,
      creationTime,
      isDone: false,
    };
    machine.instructions.unshift(instruction);
    return instruction;
  }
}

export type ParkOf = (session: Session) => MachinePark;
/**
 * A park must be reached through one shared ParkOf, or routes would work on different machines.
 */
export const machineParks = (): ParkOf => perOrganisation(organisation => new MachinePark(organisation));
