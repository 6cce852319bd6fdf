import Capacitor
import SwiftUI

/// The game's page. At the edges that it asks for, the first finger plays, and only a second one calls the phone's panels.
struct CapacitorView: View {
    @ObservedObject private var edges = ScreenEdges.shared

    var body: some View {
        GamePage().defersSystemGestures(on: edges.preferred)
    }
}

private struct GamePage: UIViewControllerRepresentable {
    func makeUIViewController(context: Context) -> CAPBridgeViewController {
        GameViewController()
    }

    func updateUIViewController(_ controller: CAPBridgeViewController, context: Context) {}
}

private class GameViewController: CAPBridgeViewController {
    override func capacitorDidLoad() {
        bridge?.registerPluginInstance(ScreenEdgesPlugin())
    }
}

private class ScreenEdges: ObservableObject {
    static let shared = ScreenEdges()
    @Published var preferred: Edge.Set = []
}

@objc(ScreenEdgesPlugin)
class ScreenEdgesPlugin: CAPPlugin, CAPBridgedPlugin {
    let identifier = "ScreenEdgesPlugin"
    let jsName = "ScreenEdges"
    let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "prefer", returnType: CAPPluginReturnPromise)
    ]

    @objc func prefer(_ call: CAPPluginCall) {
        let names = call.getArray("edges", String.self) ?? []
        var edges: Edge.Set = []
        if names.contains("top") { edges.insert(.top) }
        if names.contains("bottom") { edges.insert(.bottom) }
        DispatchQueue.main.async {
            ScreenEdges.shared.preferred = edges
            call.resolve()
        }
    }
}
